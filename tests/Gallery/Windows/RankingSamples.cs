/*
 * Opens the ranking windows on made-up data, for one board, the season popup or the dark lair.
 * Each path calls Rank first, which sets the server time, the season and a record of the player,
 * and then opens the window. Board and Season build the entries with People and hand them over
 * through MessageSender, in place of an answer from the server. The player stands at rank OWN in
 * each of these lists, so the index arithmetic around OWN ties the parts together.
 */
using ardo_define;
using ardo_msg_define;
using Ardo.Data;
using Ardo.Rankings;
using character_meta;
using rank_meta;

namespace Ardo.Gallery;

/// <summary>The rankings of the server and of its seasons.</summary>
static class RankingSamples
{
    /// <summary>
    /// Counts from 1 while the lists count from 0: people[OWN - 1] is the player, people[OWN - 2]
    /// the place ahead and people[OWN] the place behind. With 12 names it must stay within 2 to 11.
    /// </summary>
    const int OWN = 4;

    /// <summary>
    /// The order is the ranking. A name must not contain ’, because Season cuts the guild master's
    /// name off at that sign.
    /// </summary>
    static readonly string[] s_names = ["Brindlewick", "Oona", "Tamsin", "Perrin_II", "Morwen", "Hazel", "Jorun", "Wick", "Ottilie",
        "Old Bartholomew", "Quill", "Sedge"];

    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("Ranking", (ui, _) => Board(ui, rank_type_e.power, rank_second_type_e.JOB_ALL, 1)),
        ("Ranking.Earned", (ui, _) => Board(ui, rank_type_e.level, rank_second_type_e.JOB_ALL, 0)),
        ("Ranking.OtherClass", (ui, _) => Board(ui, rank_type_e.power, rank_second_type_e.JOB_SORCERESS, 0)),
        ("Ranking.Duels", (ui, _) => Board(ui, rank_type_e.fieldpvp, rank_second_type_e.COUNT_WIN, 0)),
        ("RankingSeasonPopup", (ui, _) => Season(ui, 0)),
        ("RankingDarkLair", (ui, _) =>
        {
            Rank();
            ui.Open<Ardo.Content.SeasonDarklairRankingUI, UIEmptyParam>(eUI_TYPE.DarklairRank, new());
            List<ardo_msg_rank.rank_info> people = People(levels: true, 0);
            MessageSender.Instance.RankingListRefresh(new()
            {
                Type = rank_type_e.specialdungeon, Second_type = rank_second_type_e.JOB_ALL, Rank_infos = people, Rank_all_count = people.Count,
                My_info = new()
                {
                    My_rank = OWN, My_rank_point_64 = people[OWN - 1].Rank_point_64, Pre_rank = OWN - 1, Pre_rank_point_64 = people[OWN - 2].Rank_point_64,
                },
            });
            ui.ShowAnswerWait(false);
        }),
        ("SeasonTotalRank", (ui, _) =>
        {
            Rank();
            ui.Open<SeasonTotalRankingUI, UIEmptyParam>(eUI_TYPE.SeasonTotalRank, new());
        }),
        ("RankingSeasonPopup.Board", (ui, _) => Season(ui, 1)),
        ("RankingSeasonPopup.Guilds", (ui, _) => Season(ui, 0, guilds: true)),
        ("RankingSeasonPopup.GuildBoard", (ui, _) => Season(ui, 1, guilds: true)),
    ];

    static long Own => DataManager.Instance.Access<Data.Account>().CharacterDbID;

    /// <summary>Sets up a running season and the player's rank in it.</summary>
    public static void Rank()
    {
        // One reading serves as server time and season start, so the whole 12.3 days are still
        // left.
        long now = Clock.UtcNow.Ticks;
        DataManager.Instance.Access<ServerTime>().p_ServerTime = now;
        RankingManager ranks = RankingManager.Instance;
        ranks.UpdateRanking(new pc_records
        {
            Season_info = new() { Season = 14, Season_start = now, Season_end = now + TimeSpan.FromDays(12.3).Ticks }, Rank_points = [],
        });
        ranks.UpdateRanking(ranks.GetKey(rank_type_e.making, rank_second_type_e.RANK_POINT), new() { Rank = OWN, Point_64 = 4453 });
    }

    /// <summary>
    /// Points must fall from place to place: 2410 - 13 * i * i gives 2410, 2397, 2358 and then 2293
    /// for the player, the same as the combat power in SampleGame.Hero. Classes are dealt out in
    /// turn by the remainder, so a job without a row in the table fails with a division by zero.
    /// </summary>
    static List<ardo_msg_rank.rank_info> People(bool levels, JobType_e job) =>
    [
        .. s_names.Select((name, i) => new ardo_msg_rank.rank_info
        {
            Rank = i + 1, Name = name, Character_level = 29 - i, Pc_db_id = i + 1 == OWN ? Own : 900 + i, Rank_point_64 = levels ? 29 - i : 2410 - (i * i * 13),
            Character_meta_id = Classes(job).ElementAt(i % Classes(job).Count).Meta_id, Job = Classes(job).ElementAt(i % Classes(job).Count).JobType,
            Guild_db_id = i % 3, Guild_name = i % 3 == 1 ? "Nightcaps" : "Sunday Soup Club", Guild_level = 6 - (i % 3), Guild_emblem = 4 + i,
        }),
    ];

    static List<character_data> Classes(JobType_e job) => [.. MetaTable.Instance.All<character_data>().Where(row => job == 0 || row.JobType == job)];

    /// <summary>
    /// Any second type other than JOB_ALL, COUNT_WIN included, fills the list with sorceresses
    /// only.
    /// </summary>
    static void Board(UIManager ui, rank_type_e type, rank_second_type_e second, int taken)
    {
        Rank();
        RankingManager ranks = RankingManager.Instance;
        List<ardo_msg_rank.rank_info> people = People(type == rank_type_e.level, second == rank_second_type_e.JOB_ALL ? 0 : JobType_e.Sorceress);
        long points = people[OWN - 1].Rank_point_64;
        ranks.UpdateRanking(ranks.GetKey(type, second),
            new() { Rank = OWN, Point_64 = type == rank_type_e.level ? points : 640, Point_reward_recv_index = taken });
        // An earlier standing, three hours old: rank 7 with 120 points fewer, so that the player
        // has since risen by three places.
        Preferences.Set($"{DataManager.Instance.Player?.UnitName}_{type}_{second}_myrank",
            $"7_{points - 120}_{TimeManager.ServerTicks - TimeSpan.FromHours(3).Ticks}");
        ui.Open<RankingUI, RankingUI.RankingParam>(eUI_TYPE.RankingMain, new(type, second));
        MessageSender.Instance.RankingListRefresh(new()
        {
            Type = type, Second_type = second, Rank_infos = people, Rank_all_count = people.Count,
            My_info = new() { My_rank = OWN, My_rank_point_64 = points, Pre_rank = OWN - 1, Pre_rank_point_64 = people[OWN - 2].Rank_point_64 },
        });
        // The list came by a direct call and not as an answer, so the wait is ended by hand.
        ui.ShowAnswerWait(false);
    }

    static void Season(UIManager ui, int tab, bool guilds = false)
    {
        Rank();
        rank_type_e board = guilds ? rank_type_e.guild : rank_type_e.making;
        ui.Open<SeasonRankingPopup, SeasonRankingPopup.SeasonRankingParam>(eUI_TYPE.RankingSeasonPopup, new(board, rank_second_type_e.RANK_POINT));
        // The entries are objects, so the loop changes them inside people itself. The right side
        // of its tuple is worked out before anything is assigned, so both texts still get the
        // player's name.
        List<ardo_msg_rank.rank_info> people = People(levels: false, 0);
        // In the ranking of guilds an entry has the guild's name instead of a player's.
        foreach ((int i, ardo_msg_rank.rank_info place) in guilds ? people.Index() : [])
            (place.Name, place.Guild_name, place.Guild_db_id, place.Guild_emblem) = ($"{place.Name}’s people", $"{place.Name}’s people", i + 1, i);
        long points = people[OWN - 1].Rank_point_64;
        Preferences.Set($"{DataManager.Instance.Player?.UnitName}_{board}_{rank_second_type_e.RANK_POINT}_myrank",
            $"{OWN + 3}_{points - 120}_{TimeManager.ServerTicks - TimeSpan.FromHours(3).Ticks}");
        // Cutting at ’ turns “Oona’s people” back into Oona for the guild master.
        MessageSender.Instance.RankingSeasonListRefresh(new()
        {
            Type = board, Second_type = rank_second_type_e.RANK_POINT, Rank_infos = people,
            Rank_guild_infos = guilds ? [.. people.Select((place, i) => new ardo_msg_rank.rank_guild_info
            {
                Rank = place.Rank, Name = place.Name, Emblem = place.Guild_emblem, Level = 20 - i, Guild_db_id = place.Guild_db_id,
                Guild_master_name = place.Name!.Split('’')[0], Rank_point_64 = place.Rank_point_64,
            })] : null,
            My_info = new()
            {
                My_rank = OWN, My_rank_point_64 = points, Pre_rank = OWN - 1, Pre_rank_point_64 = people[OWN - 2].Rank_point_64, Next_rank = OWN + 1,
                Next_rank_point_64 = people[OWN].Rank_point_64,
            },
        });
        // Only players have figures to show, so guilds skip this. The hair and skin indexes grow
        // with i to make the first three look different.
        if (!guilds) MessageSender.Instance.RankingAwardCharacterInfos([.. people.Take(3).Select((rank, i) => new ardo_msg_social.other_pc_db_info
        {
            Pc_db_id = rank.Pc_db_id, Meta_id = rank.Character_meta_id, HairColorIndex = (short)(3 + i), SkinColorIndex = (short)i, EyeColorIndex = 5,
            Default_equip_items = MetaTable.Instance.GetCharacterDefaultEquipItems(rank.Character_meta_id),
        })]);
        ((SeasonRankingPopup)ui.GetUI(eUI_TYPE.RankingSeasonPopup)!).m_tgMenu.ForceCheck(tab);
        ui.ShowAnswerWait(false);
    }
}
