/*
 * Times how long the client takes to digest the items, quests and titles of a large account. Run
 * first fills the static tables, whose rows the account's entries name by id, and serializes the
 * account just once. Load then clears the shared managers and feeds them the same bytes, so that
 * each repetition does equal work. The first Load is timed alone and leaves the managers filled
 * for the counts that are printed next.
 */
using System.Diagnostics;
using ability_meta;
using ardo_define;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_define;
using ardo_msg_event;
using ardo_msg_quest;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Schema;
using Ardo.Wire;
using collectionbook_meta;
using item_meta;
using quest_meta;
using title_meta;
using unit_meta;

namespace Ardo.Benchmarks;

/// <summary>Measures how fast the client processes the inventory, quests and titles of a player who has played for years.</summary>
sealed class AccountBenchmark : Benchmark
{
    const int ITEMS = 2000, KINDS = 400, QUESTS = 3000, TITLES = 500;

    /// <summary>
    /// The index is used twice: kind id % 5 selects the place an item is worn, and the collection
    /// book has one page for each entry.
    /// </summary>
    static readonly EquipType_e[] s_places =
        [EquipType_e.Weapon, EquipType_e.Helmet, EquipType_e.Armour, EquipType_e.Shoes, EquipType_e.Ring];

    public override void Run()
    {
        string folder = Directory.CreateTempSubdirectory("ardo-benchmark-").FullName;
        using (new GameRun(folder))
        {
            FillTables();
            Receiver receiver = new();
            // Kept as bytes, so that every Load decodes new item objects and the decoding counts
            // towards the measured time.
            byte[] character = Records.ToBytes(new CharacterInfo2 { Items = Many(ITEMS, Owned) });
            ArdoPacket quests = new((ushort)Id_e.sn_quest_list, Records.ToBytes(new sn_quest_list
            {
                ProgressAchievements = Many(QUESTS, Begun),
            }));
            ArdoPacket titles = new((ushort)Id_e.sa_title_list, Records.ToBytes(new sa_title_list { Title_list = Many(TITLES, Earned) }));

            long start = Stopwatch.GetTimestamp();
            Load();
            Tell("the first time, while the code is compiled", Stopwatch.GetElapsedTime(start).TotalMilliseconds, "ms");
            Tell("items", DataManager.Instance.Access<Item>().Count, "loaded");
            Tell("quests", DataManager.Instance.Access<Quest>().GetInfoIter().Count(), "loaded");
            Tell("titles", DataManager.Instance.Access<Title>().TotalCount, "loaded");
            // With 12 measurements Median makes 3 warm-up calls first and returns the seventh
            // shortest time.
            Tell("a large account", Median(Load, times: 12), "ms", 100);
            // Nothing is cleared between these calls, so the handler meets 3,000 quests that are
            // already there.
            Tell("its quests again, as after a reconnection", Median(() => receiver.runMessageHandler(quests), times: 12), "ms", 100);

            void Load()
            {
                // Without these two calls a repetition would meet the data of the one before. The
                // player is set before any items or packets are handled.
                QuestManager.Instance.Destroy();
                DataManager.Instance.ClearAll(exceptAccountData: true);
                DataManager.Instance.Player = new Veteran();
                ItemManager.Instance.Initialize(0, Records.Read(character, new CharacterInfo2()).Items, new(), null, 0);
                receiver.runMessageHandler(quests);
                receiver.runMessageHandler(titles);
            }
        }

        Directory.Delete(folder, recursive: true);
    }

    static List<T> Many<T>(int count, Func<int, T> make) => [.. Enumerable.Range(1, count).Select(make)];

    /// <summary>
    /// The key of each row is the number given to make, from 1 to count, so make has to set Meta_id
    /// to that number.
    /// </summary>
    static void Table<T>(int count, Func<int, T> make)
        where T : Record => MetaTable.Instance.Visit(Enumerable.Range(1, count).ToDictionary(id => id, make));

    /// <summary>
    /// 7 and 400 share no factor, so the 2,000 items cover all 400 kinds five times. Items 1 and
    /// 401 are both of kind 8, but their second options have Cp 1 and 29.
    /// </summary>
    static ItemInfo Owned(int id) => new()
    {
        Item_db_id = id, Item_meta_id = 1 + (id * 7 % KINDS), Item_count = 1,
        Random_options = [new() { Cp = id % 50 }, new() { Cp = id % 31 }],
    };

    /// <summary>
    /// One of three hunts is done, so the quest is still in progress; Max_count agrees with
    /// Objective_count1 in the table.
    /// </summary>
    static QuestInfo Begun(int id) =>
        new()
        {
            QuestId = id, Type = QuestType_e.Achievement, Objectives = [new() { Type2 = QuestCategory_e.Hunt, Count = 1, Max_count = 3 }],
        };

    static title_info Earned(int id) => new() { Title_meta_id = id, Title_type = TitleType_e.Normal, Get_date = 1 };

    /// <summary>Fills the static tables. Three of four items are equipment, which the client also has to rank and to look up in the collection book.</summary>
    static void FillTables()
    {
        Table(KINDS, id => new ability_data { Meta_id = id, Combat_power = id * 3 });
        Table(KINDS, id => new item_data
        {
            Meta_id = id, Basic_ability_meta_id = id, JobType = JobType_e.All,
            Item_type = id % 4 == 0 ? ItemType_e.UseEtc : ItemType_e.EquipNormal,
            Equip_type = id % 4 == 0 ? 0 : s_places[id % s_places.Length],
        });
        // Page 2 lists the kinds 1, 6, 11 and so on, 80 in all, for which s_places gives Helmet.
        Table(s_places.Length, page => new collectionbook_data
        {
            Meta_id = page, Category = bookcategory_e.Equipment, Type = collectionType_e.Normal,
            Item_list = [.. Enumerable.Range(1, KINDS).Where(id => id % s_places.Length == page - 1)],
        });
        Table(QUESTS, id => new quest_data
        {
            Meta_id = id, Type = QuestType_e.Achievement, Objective_type1 = QuestCategory_e.Hunt, Objective_count1 = 3,
        });
        Table(TITLES, id => new title_data { Meta_id = id, Type = TitleType_e.Normal });
    }

    sealed class Veteran : IPlayerUnit
    {
        public unit_data UnitMetaData { get; } = new();

        public string UnitName => "Veteran";

        public int Title => 0;

        public JobType_e JobType => JobType_e.All;

        /// <summary>
        /// Variables other than the level read as 0.
        /// </summary>
        public int this[SyncVar variable] => variable == SyncVar.UNIT_LEVEL ? 60 : 0;
    }
}
