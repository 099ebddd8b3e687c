using Ardo.Combat;
using Ardo.Data;
using Ardo.Items;
using Ardo.Quests;
using Ardo.Realm.Costumes;
using Ardo.Realm.Quests;
using Ardo.Realm.Rules;
using Ardo.Realm.World;
using Ardo.Tests;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;
using ardo_define;
using ardo_msg_area;
using money_meta;
using quest_meta;

namespace Ardo;

// What the client shows, compared with what the realm knows.
public sealed partial class RandomWorld
{
    /// <summary>Frames between two comparisons, and the distance in metres by which client and realm may differ about the character's place.</summary>
    const int PAUSE = 20, NEAR = 5;

    /// <summary>Variables that the client shows otherwise or not at all.</summary>
    static readonly SyncVar[] s_unseen = [SyncVar.UNIT_INSTANT_ID, SyncVar.UNIT_HP, SyncVar.PC_SIT_ANI, SyncVar.PC_AUTO_RECOVERY_ITEM];

    /// <summary>Parts of the screen that show quests.</summary>
    static readonly string[] s_refreshed = ["GameBoard/", "/m_mgrIcon/", "UnitStatus/"];

    /// <summary>What changes there by itself: times, distances, areas at the edge of the map, the mark of a coming outbreak, and what somebody says.</summary>
    static readonly string[] s_moving = ["lbDistance", "m_lbTime", "m_sprArea", "quest_icon_outbreak", "/said/"];

    /// <summary>Reports everything that stays different until its time is over. Runs while the world is calm.</summary>
    void Compare()
    {
        Dictionary<string, Fact> wrong = FindWrong();
        for (int frames = 0; wrong.Count > 0; frames += PAUSE)
        {
            foreach (Fact late in wrong.Values.Where(fact => frames * Frame > fact.Seconds).ToArray())
            {
                Report(late.Name, $"The client has [{late.Shown}], the realm [{late.Real}].");
                wrong.Remove(late.Name);
            }
            Wait(PAUSE);
            if (!IsCalm) Calm();
            Dictionary<string, Fact> still = FindWrong();
            wrong = wrong.Keys.Where(still.ContainsKey).ToDictionary(name => name, name => still[name]);
        }
    }

    Dictionary<string, Fact> FindWrong() => Read(() => Facts(Avatar!, Pc!).Where(fact => !Equals(fact.Shown, fact.Real)).ToDictionary(fact => fact.Name)) ?? [];

    /// <summary>Returns what is in one of two sets only.</summary>
    static Fact Same<T>(string name, IEnumerable<T> shown, IEnumerable<T> real)
    {
        T[] here = [.. shown], there = [.. real];
        return new(name, Fact.Set(here.Except(there)), Fact.Set(there.Except(here)));
    }

    /// <summary>Everything that is compared. To add something, add a line.</summary>
    IEnumerable<Fact> Facts(Avatar avatar, PCController pc) =>
    [
        Same("quests", ShownQuests, RealQuests),
        Same("done quests", CountedQuests.Where(row => Book.IsComplete(row.Meta_id)).Select(row => row.Meta_id),
            CountedQuests.Where(row => Realm.Game!.Get<QuestTracker>().IsDone(Log, row)).Select(row => row.Meta_id)),
        new("one story quest", 1, Log.Running.Count(quest => Tables.Find<quest_data>(quest.Id)?.Type == QuestType_e.Main)),
        new("level", pc.p_UnitData.Level, Own.Level),
        new("experience", pc.p_UnitData.Experience, Own.Exp),
        Same("money", s_money.Select(type => (type, GameDataFunc.GetMoneyValue(type))), s_money.Select(type => (type, Wallet.AmountOf(Own, type)))),
        Same("variables", VariablesOf(avatar).Select(one => (one.Key, pc.p_UnitData[one.Key])), VariablesOf(avatar).Select(one => (one.Key, one.Value))),
        // Whoever is defeated in the prologue only lies there for a moment, which the realm doesn't know.
        new("sits", pc.p_UnitState.IsSit() && !avatar.Zone.Row.Prologue,
            avatar.Variables.GetValueOrDefault(SyncVar.PC_SIT_ANI) != 0 && !avatar.Zone.Row.Prologue),
        new("potion", DataManager.Instance.Access<QuickSlot>().GetItem(0).MetaId, avatar.Variables.GetValueOrDefault(SyncVar.PC_AUTO_RECOVERY_ITEM)),
        IsNear(pc.p_Transform.Position, avatar) ? new("place", 0, 0) : new("place", pc.p_Transform.Position, avatar.Position),
        Same("items", DataManager.Instance.Access<Item>().Elements.Select(item => (item.MetaId, item.DbId, item.Count)),
            Own.Items.Select(item => (item.MetaId, item.Id, item.Count))),
        Same("equipment", Worn.IeDicEquipDbIDs.Concat(Worn.GetAllPlate()).Where(one => one.Value != 0), Own.Equips.Where(one => one.Value != 0)),
        // Whoever logs in during a run gets these lists afterwards.
        .. Main.Instance!.bAwaitsLists ? []
            : FriendLists.Append(Same("costumes", DataManager.Instance.Access<Items.Inventory>().GetCostumeList(), Own.Get<CostumeState>().Owned)),
        Same("worn costumes", Worn.CloneCostumes(), Own.Get<CostumeState>().Worn),
        Same("skills", Own.Skills.Select(skill => SkillManager.Instance.GetSkillInfo(skill.MetaId)).OfType<Skillinfo>()
                .Select(skill => $"{skill.Skill_meta_id} {skill.Skill_level_index} {string.Join('/', skill.Equip_infos)}"),
            Own.Skills.Where(skill => SkillManager.Instance.GetSkillInfo(skill.MetaId) is not null)
                .Select(skill => $"{skill.MetaId} {skill.Level} {string.Join('/', skill.Slots)}")),
        new("missing buffs", "", Fact.Set(avatar.Buffs.Select(buff => buff.Row.Meta_id).Where(buff => pc.p_UnitData.p_BuffInfo.Get(buff) is null))),
        new("old buffs", Fact.Set(pc.p_UnitData.p_BuffInfo.p_dicBuffData.Where(buff => !buff.Value.bPassive && buff.Value.GetRemainTS() < TimeSpan.Zero)
            .Select(buff => buff.Key)), ""),
        Same("units", UnitManager.Instance!.Units.Where(unit => unit != pc && unit.p_UnitData.InstantID > 0)
            .Select(unit => Text(unit.p_UnitData.InstantID, unit.p_UnitData.UnitMetaData.Meta_id, unit.p_UnitState.IsDead())),
            avatar.VisibleUnits.Where(unit => unit != avatar)
                .Select(unit => Text(unit.Id, unit.Row.Meta_id, unit.IsDead))),
        new("summoned boss", GameManager.Instance!.SummonBossId != 0, avatar.Zone.BossSummon.Boss is not null),
        // After the victory only the reward is left, which ends the phase for the client.
        new("phase", QuestManager.IsPhaseQuest, avatar.Phase != 0 && !Book.IsRewardAbleType(QuestType_e.Main)),
        .. People,
    ];

    static Equip Worn => DataManager.Instance.Access<Equip>();

    static readonly money_type_e[] s_money = [.. Enum.GetValues<money_type_e>().Distinct().Where(Wallet.IsOfCharacters)];

    static string Text(int id, int kind, bool isDead) => $"{id} {kind}{(isDead ? " dead" : "")}";

    static IEnumerable<KeyValuePair<SyncVar, int>> VariablesOf(Avatar avatar) =>
        avatar.Variables.Where(one => (int)one.Key < (int)SyncVar.PC_END && !s_unseen.Contains(one.Key));

    static bool IsNear(Vector3 place, Avatar avatar) =>
        Vector2.Distance(new(place.X, place.Z), new((float)avatar.Position.X, (float)avatar.Position.Z)) < NEAR;

    /// <summary>The quests of which the client knows whether they are done.</summary>
    IEnumerable<quest_data> CountedQuests => Tables.Rows<quest_data>().Values.Where(row => row.Milestone < Milestone.M999 && !row.Prologue
        && row.Type is not (QuestType_e.Guide or QuestType_e.Outbreak) && Log.Find(row.Meta_id) is null);

    IEnumerable<string> ShownQuests => Book.GetInfoIter().OfType<Quest.QuestElement>()
        .Where(quest => quest.StartQuest && quest.QuestType != QuestType_e.Outbreak && !Book.IsReward(quest.MetaId) && IsShown(quest.MetaId, quest.Fail))
        .Select(quest => TextOf(quest.MetaId, quest.Fail, quest.StateCollect.Select(state => state.Count)))
        .Concat(Tables.Rows<quest_data>().Keys.Where(id => Book.IsReward(id) && IsShown(id, hasFailed: false)).Select(id => $"{id} reward"));

    IEnumerable<string> RealQuests => Log.Running.Where(quest => IsShown(quest.Id, quest.Failed)).Select(quest => quest.Rewardable ? $"{quest.Id} reward"
        : TextOf(quest.Id, quest.Failed, quest.Counts.Take(Book.GetQuestInfo(quest.Id)?.StateCollect.Count ?? 0)));

    /// <summary>
    /// Whether the client shows what has become of a quest. An errand that has failed is offered again, and rewards that come by themselves wait until a run
    /// is over.
    /// </summary>
    bool IsShown(int quest, bool hasFailed)
    {
        QuestType_e type = Tables.Find<quest_data>(quest)!.Type;
        bool waits = type.PaysByItself && !DataManager.Instance.Access<Data.World>().IsFieldOrTown && Log.Find(quest) is { Rewardable: true };
        return !waits && !(hasFailed && s_errands.Contains(type));
    }

    static string TextOf(int id, bool hasFailed, IEnumerable<int> counts) => $"{id} {(hasFailed ? "failed" : string.Join('/', counts))}";

    /// <summary>What the screen shows must stay the same when everything on it is refreshed.</summary>
    void CheckScreen()
    {
        Dictionary<string, string> before = ReadScreen();
        Wait(PAUSE * 2);
        Dictionary<string, string> now = ReadScreen();
        MessageSender.Instance.QuestGameBoardRefresh();
        MessageSender.Instance.GameUpdateQuestUnitStatusBar();
        MessageSender.Instance.GameUpdateMinimapIcon();
        MessageSender.Instance.QuestUpdated();
        for (int i = 0; i < 2; i++) Step(0.001f);
        Dictionary<string, string> refreshed = ReadScreen();
        string[] old = [.. now.Keys.Union(refreshed.Keys).Where(part => before.GetValueOrDefault(part) == now.GetValueOrDefault(part))
            .Where(part => now.GetValueOrDefault(part) != refreshed.GetValueOrDefault(part))];
        if (old.Length > 0)
            Report($"old {old[0]}", string.Join('\n', old.Select(part =>
                $"{part} shows [{now.GetValueOrDefault(part)}], after a refresh [{refreshed.GetValueOrDefault(part)}]")));
    }

    /// <summary>Returns all texts and pictures that show quests, by their place in their window.</summary>
    static Dictionary<string, string> ReadScreen() => Ui.UIRepository2D.All.OfType<UIBase2D>()
        .Where(window => window.Node.ActiveInTree && window.GetUIType() != eUI_TYPE.InGameNotice)
        .SelectMany(window => window.Node.GetAll<Widget>(below: true).Where(widget => widget.Node.ActiveInTree && widget.FinalAlpha > 0.05f)
            .Select(widget => (Place: $"{window.GetUIType()}/{PathOf(widget.Node)}", Text: (widget as Label)?.Text ?? (widget as Sprite)?.SpriteName ?? "")))
        .Where(part => part.Text != "" && s_refreshed.Any(part.Place.Contains))
        .Where(part => !s_moving.Any(moving => part.Place.Contains(moving) || part.Text == moving))
        .GroupBy(part => part.Place).ToDictionary(parts => parts.Key, parts => string.Join('|', parts.Select(part => part.Text).Order()));

    static string PathOf(Node node) => $"{node.Parent?.Parent?.Parent?.Name}/{node.Parent?.Parent?.Name}/{node.Parent?.Name}/{node.Name}";
}
