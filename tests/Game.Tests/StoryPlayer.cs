using System.Diagnostics;
using System.Runtime.InteropServices;
using Ardo.Auto;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Realm.Rules;
using Ardo.Realm.Social;
using Ardo.Realm.World;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_msg_inventory;

namespace Ardo;

/// <summary>Starts auto-play once and watches while the character plays the main quests.</summary>
/// <remarks>This class does the quest steps that only a player can do, such as crafting. Missing levels are given to the character, unless <see cref="Grows"/>
/// is set.</remarks>
public sealed partial class StoryPlayer : GamePlayer
{
    const float LONGEST_PART = 1200, LONGEST_GROWTH = 6 * 3600, ASKS = 600, HUNTS = 8, LONG_STAND = 20, COMES_BACK = 150;

    /// <summary>Id of the clock that measures a thread's processor time.</summary>
    const int THREAD = 3;

    double m_work;
    float m_all, m_part, m_stands, m_idles, m_nextLevel, m_allStands;
    int m_present, m_level, m_falls, m_levels, m_presses;
    long m_frames;
    bool m_down;
    Vector3 m_place;

    /// <summary>The errands for which the character has asked.</summary>
    readonly HashSet<int> m_errands = [];

    /// <summary>What was on the screen while the character stood still this time, with the seconds for each.</summary>
    readonly List<(string Cause, float Seconds)> m_causes = [];

    /// <summary>Receives lines of text about the progress.</summary>
    public Action<string> Told { get; init; } = static _ => { };

    /// <summary>Changes the game data before the server starts.</summary>
    public Action<GameData> Changes { get; init; } = static _ => { };

    /// <summary>The main quest to begin with. All before it count as completed; 0 begins at the start.</summary>
    public int First { get; init; }

    /// <summary>Whether the character has to gain all levels by itself, which takes hours of game time.</summary>
    public bool Grows { get; init; }

    /// <summary>Whether the character takes every errand that is on offer.</summary>
    public bool TakesErrands { get; init; }

    /// <summary>The level at which <see cref="Play"/> ends, even if the story isn't over.</summary>
    public int LastLevel { get; init; } = int.MaxValue;

    /// <summary>The longest time in seconds for which the character stood still without fighting, for whatever reason except films.</summary>
    public float LongestStand { get; private set; }

    /// <summary>The longest time in seconds for which the character did nothing although no window or dialogue was open.</summary>
    public float LongestIdleness { get; private set; }

    /// <summary>Average processor time of auto-play per frame in milliseconds.</summary>
    public double Work => m_work / Math.Max(1, m_frames);

    /// <summary>Whether the progress is reported in detail. This begins with the quest in `First`.</summary>
    bool IsWatched => First > 0 && m_present >= First;

    protected override bool Hurries => Grows && m_all > 0;

    static Quest.QuestElement? Story => QuestHandler.MainQuestInfo;

    static PCController? Pc => UnitManager.Instance?.PC;

    static AutoPlayManager Auto => AutoPlayManager.Instance;

    static int Drunk => InventoryManager.Instance.HealthPotionsUsed;

    /// <summary>Plays until this main quest is completed. Returns false and a report if the character got stuck.</summary>
    public (bool Done, string Report) Play(int job, int last)
    {
        GameData data = GameData.Load(App.ContentFolder);
        Changes(data);
        StartRealm(settings => settings with { Data = data });
        GoToTitle();
        LogIn("anna", "secret");
        Await("the classes", () => SceneNow == eSCENE_TYPE.Lobby && Ui.IsOpenUI(eUI_TYPE.Lobby) && Creation.m_objSelect.ActiveInTree);
        Create(job, 0, "Brenna");
        Await("the characters", () => Selection.Node.ActiveInTree && Says("Brenna"));
        Press("the start", () => Selection.m_BtnStart);
        Await("the world", () => GameManager.Instance?.p_LoadedState == GameManager.LOAD_STATE.LOAD_COMPLETE && Pc is not null);
        HearOut();
        for (int frame = 0; !IsDone(last) && m_part < (Grows ? LONGEST_GROWTH : LONGEST_PART); frame++)
        {
            if (frame % 40 == 0) Help();
            Step();
            Note();
        }
        return (IsDone(last),
            $"{m_all / 60:0} minutes, {m_falls} falls, {Drunk} draughts, {m_levels} levels given, {m_presses} presses, "
            + $"stood for {LongestStand:0} s at most, for {m_allStands / 60:0.0} minutes in all");
    }

    bool IsDone(int last) => QuestManager.IsComplete(last) || Pc?.p_UnitData.Level >= LastLevel;

    [LibraryImport("libc.so.6")]
    private static unsafe partial int clock_gettime(int clock, long* time);

    /// <summary>
    /// Returns the thread's processor time in milliseconds. On systems other than Linux it returns the elapsed time, which includes the work of other programs.
    /// </summary>
    static unsafe double Worked()
    {
        if (!OperatingSystem.IsLinux()) return Stopwatch.GetElapsedTime(0).TotalMilliseconds;
        long* time = stackalloc long[2];
        _ = clock_gettime(THREAD, time);
        return (time[0] * 1e3) + (time[1] / 1e6);
    }

    protected override void RunFrame(float seconds)
    {
        // Auto-play is updated here instead of by the engine, so that its processor time can be measured.
        if (Pc is not null && Node.Find("AutoPlayUpdater") is { } auto)
        {
            foreach (Component part in auto.GetAll<Component>()) part.Enabled = false;
            double before = Worked();
            Auto.Update();
            m_work += Worked() - before;
            m_frames++;
        }
        base.RunFrame(seconds);
    }

    void Help()
    {
        if (Pc is null || GameManager.Instance is not { p_LoadedState: GameManager.LOAD_STATE.LOAD_COMPLETE }
            || Story is not { MetaData: { } row } story) return;
        if (TakesErrands) TakeErrand();
        if (InventoryManager.Instance.IsInventoryFull() && Auto.IsAutoType(eAUTO_TYPE.RepeatBattle)) SellSpare();
        bool skips = First > 0 && row.Order < MetaTable.Instance.Get<quest_meta.quest_data>(First)?.Order;
        bool waits = story.WaitLevelUp || Auto.IsAutoType(eAUTO_TYPE.RepeatBattle);
        if (waits && Grows && Auto.IsAutoQuest()) return;
        if (waits && !Grows)
        {
            // Levels are given with a pause, so that auto-play's hunting is tested, too.
            if (m_all < m_nextLevel) return;
            m_nextLevel = m_all + HUNTS;
            m_levels++;
            ForPlayer(avatar =>
            {
                int missing = (int)(Needs(avatar.Character.Level) - avatar.Character.Exp);
                Rewards.Give(avatar, [new AssetReward(RewardType_e.exp, missing)], Realm.Game!);
            });
        }
        else if (!Auto.IsAutoQuest() && !Ui.IsOpenUI(eUI_TYPE.Dialog) && !Pc.p_UnitState.IsDead())
        {
            m_presses++;
            Told($"{m_all / 60:0.0} min: pressed ({Auto.WaitReason}, {string.Join(" | ", Texts.Where(text => text.Length > 12).Take(3))})");
            InGameInfoAutoButton.OnHoldAuto();
        }
        // A quest that only a player can do waits for a while, since nobody looks on all the time.
        else if ((!Grows || m_part > COMES_BACK) && (skips || !AutoQuestController.IsAbleTo(row.Objective_type1)) && !Ui.IsOpenUI(eUI_TYPE.Dialog))
        {
            int aim = row.Objective_meta_id1 != 0 ? row.Objective_meta_id1 : row.Objective_list1?.FirstOrDefault()?.Objective_meta_id ?? 0;
            ForPlayer(avatar => Realm.Game!.ReportDeed(avatar, row.Objective_type1, aim, row.Objective_count1));
            if (row.Objective_type2 != 0) ForPlayer(avatar =>
                Realm.Game!.ReportDeed(avatar, row.Objective_type2, row.Objective_meta_id2, row.Objective_count2));
            if (!Grows) Ui.UICloseAllMenu();
        }
    }

    /// <summary>Asks once for each errand, since the server refuses some of them.</summary>
    void TakeErrand()
    {
        foreach (QuestType_e type in (QuestType_e[])[QuestType_e.Npc, QuestType_e.DailyRandom])
            if (DataManager.Instance.Access<Quest>().GetTryProvideQuestList(type, out List<Quest.ProvideInfo> offers) && !QuestManager.IsFull(type)
                && offers.Find(offer => QuestHandler.IsPossibleQuest(offer.MetaId) && QuestManager.IsQuestProgressable(offer.MetaId)
                    && !m_errands.Contains(offer.MetaId)) is { MetaId: > 0 and var errand } && m_errands.Add(errand))
                NetworkManager.Instance?.cq_start_quest_at_menu(0, errand);
    }

    /// <summary>Sells all equipment that isn't worn. A full inventory would keep the next main quest from beginning.</summary>
    void SellSpare()
    {
        List<Material_Item_Info> spare = [.. DataManager.Instance.Access<Item>().Elements
            .Where(item => item.Category == Item.eCATEGORY.Equipment && ItemActions.CanSell(item))
            .Select(item => new Material_Item_Info { Itemdbid = item.DbId, ItemCount = item.Count })];
        Told($"{m_all / 60:0.0} min: the bag is full, {spare.Count} pieces of gear are sold");
        if (spare.Count > 0) NetworkManager.Instance?.cq_items_sell(spare);
    }

    /// <summary>Returns the total experience at which this level is complete.</summary>
    static int Needs(int level) => (48 * level * level * level) + (390 * level * level) + 1;

    void ForPlayer(Action<Avatar> deed) => Realm.Game!.Do(() =>
    {
        if (Realm.Game.Players.FirstOrDefault(player => player.Avatar is not null)?.Avatar is { } avatar) deed(avatar);
    });

    void Note()
    {
        m_all += Frame;
        m_part += Frame;
        if (Story is { } story && story.MetaId != m_present)
        {
            Told($"{m_all / 60:0.0} min: {story.MetaData?.Meta_name} (level {Pc?.p_UnitData.Level}, {m_falls} falls)");
            (m_present, m_part) = (story.MetaId, 0);
        }
        if (Pc is not { } pc) return;
        bool down = pc.p_UnitState.IsDead();
        if (down && !m_down) Told($"{m_all / 60:0.0} min: fall {++m_falls} ({Where(pc)}, {InventoryManager.HealthPotionCount} draughts left)");
        m_down = down;
        if (Grows && pc.p_UnitData.Level != m_level)
            Told($"{m_all / 60:0.0} min: level {m_level = pc.p_UnitData.Level} ({m_falls} falls, {Drunk} draughts, {InventoryManager.HealthPotionCount} left)");
        WatchStand(pc);
        if (((m_part > ASKS && !Grows) || m_stands > 8 || IsWatched) && (int)(m_part / Frame) % (IsWatched ? 40 : 1200) == 0)
            Told(
                $"  {m_part:0} s: {Where(pc)} {pc.p_UnitState.CurrentState} {pc.p_UnitData.HealthPercent:0.0} "
                + string.Join(" | ", Texts.Where(text => text.Length > 12).Take(3)));
    }

    /// <summary>Measures for how long the character neither moves nor fights nor gathers, and reports what kept it from doing so.</summary>
    void WatchStand(PCController pc)
    {
        // A film doesn't count, since the character isn't on the screen.
        if (pc.p_UnitState.IsSkill() || pc.p_UnitState.IsGather() || CameraHandler.Instance is { isPlayCutScene: true }
            || WalkPath.Distance(pc.p_Transform.Position, m_place) > 0.5f)
        {
            if (m_stands > LONG_STAND)
            {
                m_allStands += m_stands;
                Told($"{m_all / 60:0.0} min: stood for {m_stands:0} s: "
                    + string.Join("; ", m_causes.Where(cause => cause.Seconds > 1).Select(cause => $"{cause.Seconds:0} s {cause.Cause}")));
            }
            (m_stands, m_idles, m_place) = (0, 0, pc.p_Transform.Position);
            m_causes.Clear();
            return;
        }
        m_stands += Frame;
        LongestStand = Math.Max(LongestStand, m_stands);
        bool busy = !pc.p_UnitState.IsMoveAble() || PlayerAttention.IsWindowOpen;
        m_idles = busy ? 0 : m_idles + Frame;
        LongestIdleness = Math.Max(LongestIdleness, m_idles);
        string windows = string.Join('+', Ui.UIRepository2D.All.Where(window => window is { IsHide: false, UILayer: eUI_LAYER.MENU or eUI_LAYER.POPUP }
            || window.GetUIType() is eUI_TYPE.Dialog or eUI_TYPE.TutorialGuide or eUI_TYPE.FadeScreen).Select(window => window.GetUIType()));
        string cause = $"{pc.p_UnitState.CurrentState} {Auto.WaitReason} {Auto.GetAutoType()} {Auto.AutoQuestMetaId} [{windows}]";
        if (m_causes is not [.., (var last, _)] || last != cause) m_causes.Add((cause, 0));
        m_causes[^1] = (cause, m_causes[^1].Seconds + Frame);
    }

    static string Where(PCController pc) => $"level {pc.p_UnitData.Level} {DataManager.Instance.Access<Data.World>().ZoneMetaID} "
        + $"{pc.p_Transform.Position:0} {Auto.GetAutoType()} {pc.p_TargetProcessor.p_Target?.p_UnitData.UnitMetaData.Meta_id}";
}
