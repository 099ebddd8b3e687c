using gimmick_meta;
using quest_meta;

namespace Ardo.Realm.Quests;

/// <summary>One objective of a quest. Only this type knows which actions count towards an objective.</summary>
readonly record struct Objective(QuestCategory_e Kind, int Target, int Count, List<QuestObjective>? Others)
{
    // An action counts for objectives of its own type, and also for objectives of the types listed here.
    static readonly Dictionary<QuestCategory_e, QuestCategory_e[]> s_also = new()
    {
        [QuestCategory_e.Hunt] = [QuestCategory_e.HuntGroup, QuestCategory_e.MoveAndHunt],
        [QuestCategory_e.Active] = [QuestCategory_e.ActiveStack, QuestCategory_e.MultipleActive, QuestCategory_e.TreasureBox],
        [QuestCategory_e.Collect] = [QuestCategory_e.MaterialCollect, QuestCategory_e.EquipCollect],
        [QuestCategory_e.Sampling] = [QuestCategory_e.MiningSampling],
        [QuestCategory_e.Mining] = [QuestCategory_e.MiningSampling],
        [QuestCategory_e.Nest] = [QuestCategory_e.NestOrHell, QuestCategory_e.NestComplete],
        [QuestCategory_e.Hell] = [QuestCategory_e.NestOrHell],
        [QuestCategory_e.Darknest] = [QuestCategory_e.TimespaceComplete],
        [QuestCategory_e.WyrmholdDungeon] = [QuestCategory_e.TimespaceComplete],
        // Daily missions ask for these activities. Weekly missions ask for completed daily missions.
        [QuestCategory_e.DailyRandomClear] = [QuestCategory_e.DailyMission],
        [QuestCategory_e.AreaQuest] = [QuestCategory_e.DailyMission],
        [QuestCategory_e.OutbreakClear] = [QuestCategory_e.DailyMission],
    };

    // For these types, the ID of an action is a level. The progress is the highest level so far, not a sum.
    static readonly HashSet<QuestCategory_e> s_reached =
    [
        QuestCategory_e.LevelUp, QuestCategory_e.MakingLevelUpBlackSmith, QuestCategory_e.MakingLevelUpAccessory, QuestCategory_e.MakingLevelUpSkillPlate,
        QuestCategory_e.MakingLevelUpAlchemy, QuestCategory_e.MakingLevelUpCooking, QuestCategory_e.PotentialLevel,
    ];

    // Objects that characters work on, with the type of action for quests.
    static readonly Dictionary<GimmickType_e, QuestCategory_e> s_work = new()
    {
        [GimmickType_e.Sampling] = QuestCategory_e.Sampling,
        [GimmickType_e.Mining] = QuestCategory_e.Mining,
    };

    public static Objective[] Of(quest_data row) =>
    [
        .. new[]
        {
            new Objective(row.Objective_type1, row.Objective_meta_id1, row.Objective_count1, row.Objective_list1),
            new Objective(row.Objective_type2, row.Objective_meta_id2, row.Objective_count2, row.Objective_list2),
        }.Where(objective => objective.Kind != 0),
    ];

    /// <summary>How often the action has to be done.</summary>
    public int Needs => Kind == QuestCategory_e.Impossible ? 0 : Math.Max(1, Count);

    public bool IsDone(int done) => Kind != QuestCategory_e.Impossible && done >= Needs;

    /// <summary>Returns the type of action that working on an object counts as; 0 for none.</summary>
    public static QuestCategory_e WorkOn(GimmickType_e gimmick) => s_work.GetValueOrDefault(gimmick);

    /// <summary>Whether an action counts towards this objective.</summary>
    public bool IsMetBy(QuestCategory_e deed, int id)
    {
        if (Kind == QuestCategory_e.Impossible || (deed != Kind && !s_also.GetValueOrDefault(deed, []).Contains(Kind)))
            return false;
        // For Collect objectives only the item itself counts. The other entries only tell the client where to find the item.
        bool hasOthers = Kind != QuestCategory_e.Collect && Others is { Count: > 0 };
        if (s_reached.Contains(Kind))
            return true;
        return Target == id || (Target == 0 && !hasOthers) || (hasOthers && Others!.Exists(other => other.Objective_meta_id == id));
    }

    public int Add(int done, QuestCategory_e deed, int id, int count) =>
        Math.Clamp(s_reached.Contains(deed) ? Math.Max(done, id) : done + count, 0, Needs);
}
