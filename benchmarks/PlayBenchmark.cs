using System.Reflection;
using Ardo.Core;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Realm;
using Ardo.Schema;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;
using ardo_define;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_event;
using ardo_msg_inventory;
using ardo_msg_quest;
using item_meta;
using quest_meta;
using title_meta;
using unit_meta;

namespace Ardo.Benchmarks;

/// <summary>The game as it is played: the way into a zone, a crowd of a hundred around the player, a full bag and a long past.</summary>
sealed class PlayBenchmark : Benchmark
{
    const int CROWD = 99, SLOTS = 200;
    const float FRAME = 1 / 60f;

    static readonly Dictionary<EquipType_e, int> s_places = new() { [EquipType_e.Weapon] = 1, [EquipType_e.Helmet] = 3, [EquipType_e.Armour] = 4, [EquipType_e.Shoes] = 5 };

    readonly Random m_random = new(1);
    int m_frame;

    public override void Run()
    {
        if (!GameRun.HasContent()) return;
        string folder = Directory.CreateTempSubdirectory("ardo-benchmark-").FullName;
        using (LocalRealm realm = GameRun.StartRealm(folder))
        {
            using Window? window = Window.Open("Benchmark", 1280, 720, out string error);
            if (window is null) Console.WriteLine($"       without a window: {error}");
            using GameRun game = new(folder, window);
            game.ToTitle();
            game.ToLobby();
            App.System<Stage>().DetailScale = 1; // where the game ends up by itself when frames take long
            (double loading, double all) = game.ToWorld();
            Tell("loading the town", loading, "s", 3);
            Tell("from the lobby into it, fades included", all, "s");
            double arrived = game.Seconds;
            game.Until(() => game.Seconds > arrived + 1);
            MeasureFrames("alone in the town", window);
            Gather();
            game.Until(() => UnitManager.Instance!.Units.Count(unit => unit.p_UnitParts is not null) > CROWD);
            MeasureFrames("with a hundred players", window);
            MeasureSlots();
            MeasureAccount();
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Lets the others of a full channel appear around the player, a third of them on their way.</summary>
    void Gather()
    {
        PCController pc = UnitManager.Instance!.PC!;
        int[] kinds = [.. MetaTable.Instance.GetContainerIter<unit_data>().Where(row => row.Value.UnitType == UnitType_e.Pc).Select(row => row.Key)];
        fade_in_info[] others = [.. Enumerable.Range(0, CROWD).Select(i =>
        {
            (byte[] mask, byte[] values) = SyncVars.Encode(new Dictionary<SyncVar, int>
            {
                [SyncVar.UNIT_META_ID] = kinds[i % kinds.Length], [SyncVar.UNIT_INSTANT_ID] = 1_000_000 + i, [SyncVar.UNIT_LEVEL] = 1 + i,
                [SyncVar.UNIT_HP] = 500 + i, [SyncVar.UNIT_MAXHP] = 800, [SyncVar.PC_HAIR_COLOR_INDEX] = i % 7,
            });
            Vector3 place = Near(pc);
            return new fade_in_info
            {
                Name = $"Player {i}", Guild_name = "", Buff_infos = [], Move_speed = 4, Pos_x = place.X, Pos_y = place.Y, Pos_z = place.Z, Pos_angle = i * 37 % 360,
                Dest_x = place.X, Dest_y = place.Y, Dest_z = place.Z, Sync_var_size = SyncVars.Size, Sync_var_mask = mask, Sync_var_values = values,
            };
        })];
        Main.Instance!.m_OtherPCMaxCount = CROWD;
        App.Post(() =>
        {
            UnitManager.Instance.FadeIn(others);
            for (int i = 0; i < CROWD; i++)
                UnitManager.Instance.GetUnit(1_000_000 + i)!.p_UnitData.EquipItemInfoList2 = Clothes(i);
        });
    }

    /// <summary>One choice of hair, clothes, shoes and weapon that a new character of the class has.</summary>
    static List<Equip_Item_Info2> Clothes(int number)
    {
        UnitData data = UnitManager.Instance!.GetUnit(1_000_000 + number)!.p_UnitData;
        return [.. data.CharacterMetaData!.Select_equips
            .Select(choice => MetaTable.Instance.Get<item_data>(choice.Item_meta_id))
            .GroupBy(item => item!.Equip_type)
            .Where(slot => s_places.ContainsKey(slot.Key))
            .Select(slot => new Equip_Item_Info2 { Index = s_places[slot.Key], Item_meta_id = slot.ElementAt(number % slot.Count())!.Meta_id })];
    }

    /// <summary>A place that the camera sees.</summary>
    Vector3 Near(PCController pc) =>
        pc.p_Transform.Position + Vector3.Transform(new((m_random.NextSingle() * 16) - 8, 0, m_random.NextSingle() * 14), pc.p_Transform.Rotation);

    void MeasureFrames(string where, Window? window)
    {
        App.System<Stage>().Screen = null;
        Tell($"{where}, the game's own work in a frame", Median(Frame), "ms", 3);
        Tell($"{where}, allocated in a frame", Allocated(Frame, 300), "bytes", 2048);
        window?.Attach();
        App.System<Stage>().DetailScale = 1;
        if (window is not null) Tell($"{where}, a whole frame", Median(() =>
        {
            Walk();
            window.Frame(FRAME);
        }, 100), "ms", 1000 / 30.0);
    }

    void Frame()
    {
        Walk();
        App.Loop.Frame(FRAME);
    }

    /// <summary>Every now and then one more sets out.</summary>
    void Walk()
    {
        if (++m_frame % 8 != 0 || UnitManager.Instance is not { PC: { } pc } units || units.GetUnit(1_000_000 + (m_frame / 8 % CROWD)) is not { } unit) return;
        unit.p_UnitAgent.MoveTo(Near(pc), 4);
    }

    /// <summary>A window full of items, as a bag or a shop shows them.</summary>
    void MeasureSlots()
    {
        item_data[] rows = [.. MetaTable.Instance.GetContainerIter<item_data>().Select(row => row.Value)];
        Node template = Assets.RuntimeObjectManager.Instance!.Load<Node>("bundle/ui/common/reward")!;
        App.System<Stage>().Screen = null;
        Open();
        Tell($"a window with {SLOTS} item slots, opened again", Median(Open, 20), "ms", 50);

        void Open()
        {
            Node window = new("slots", UIManager.Instance!.Node);
            for (int i = 0; i < SLOTS; i++)
            {
                Node slot = template.Copy(window);
                slot.LocalPosition = new((i % 20 * 60) - 570, (i / 20 * 60) - 270, 0);
                slot.Get<ItemIcon>()!.Set(rows[i % rows.Length]);
            }
            App.Loop.Frame(FRAME);
            window.Destroy(now: true);
        }
    }

    void MeasureAccount()
    {
        item_data[] rows = [.. MetaTable.Instance.GetContainerIter<item_data>().Select(row => row.Value)];
        MetaTable.Instance.Visit(Enumerable.Range(5_000_000, 3000).ToDictionary(id => id, id => new quest_data { Meta_id = id, Type = QuestType_e.Main }));
        MetaTable.Instance.Visit(Enumerable.Range(5_000_000, 500).ToDictionary(id => id, id => new title_data { Meta_id = id, Type = TitleType_e.Normal }));
        DataManager.Instance.Access<Title>().MakeInitialList();
        object receiver = typeof(NetworkManager).GetField("m_Receiver", BindingFlags.NonPublic | BindingFlags.Instance)!.GetValue(NetworkManager.Instance)!;

        double Load(int first, int items, int quests, int titles)
        {
            byte[] bag = new CharacterInfo2 { Items = [.. Enumerable.Range(first, items).Select(i => new ItemInfo { Item_db_id = 1_000_000L + i, Item_meta_id = rows[i % rows.Length].Meta_id, Item_count = 1, Item_reinforce_level = i % 9 })] }.ToBytes();
            ArdoPacket past = new((ushort)Id_e.sn_quest_list, new sn_quest_list
            {
                ProgressQuests = [.. Enumerable.Range(5_000_000, quests / 20).Select(id => new QuestInfo { QuestId = id, Type = QuestType_e.Main, Objectives = [] })],
                CompletedQuests = [.. Enumerable.Range(5_000_000 + (quests / 20), quests - (quests / 20)).Select(id => new CompletedQuestInfo { Quest_meta_id = id, Repeat_count = 1 })],
            }.ToBytes());
            ArdoPacket honours = new((ushort)Id_e.sa_title_list, new sa_title_list
            {
                Title_list = [.. Enumerable.Range(5_000_000, titles).Select(id => new ardo_msg_define.title_info { Title_meta_id = id, Title_type = TitleType_e.Normal, Get_date = 1 })],
            }.ToBytes());
            long start = System.Diagnostics.Stopwatch.GetTimestamp();
            ItemManager.Instance.Initialize(UnitManager.Instance!.PC!.p_UnitData.CharacterMetaData!.Meta_id, Records.Read<CharacterInfo2>(bag).Items, new(), null, 0);
            Part("items");
            ((Receiver)receiver).runMessageHandler(past);
            Part("quests");
            ((Receiver)receiver).runMessageHandler(honours);
            Part("titles");
            return System.Diagnostics.Stopwatch.GetElapsedTime(start).TotalMilliseconds;

            void Part(string what)
            {
                if (items > 100) Tell($"after the {what}", System.Diagnostics.Stopwatch.GetElapsedTime(start).TotalMilliseconds, "ms");
            }
        }

        Load(0, 50, 50, 50);
        Tell("2,000 items, 3,000 quests and 500 titles", Load(1000, 2000, 3000, 500), "ms", 100);
    }
}
