using quest_meta;

namespace Ardo.Realm.Quests;

/// <summary>How quests of one type start, give their reward and repeat.</summary>
/// <param name="Begins">What starts the quest.</param>
/// <param name="PaysAtOnce">Whether the reward is given on completion. Otherwise it waits until the player takes it.</param>
/// <param name="Returns">When a completed quest can be done again.</param>
/// <param name="Deed">The action that completing the quest counts as for other quests; 0 for none.</param>
sealed record QuestKind(QuestStart Begins, bool PaysAtOnce = false, QuestPeriod Returns = QuestPeriod.Never, QuestCategory_e Deed = 0)
{
    static readonly QuestKind s_unknown = new(QuestStart.Elsewhere);

    static readonly Dictionary<QuestType_e, QuestKind> s_all = new()
    {
        [QuestType_e.Main] = new(QuestStart.InOrder, PaysAtOnce: true),
        // Started by the client, which knows when a guide is useful.
        [QuestType_e.Guide] = new(QuestStart.Elsewhere, Deed: QuestCategory_e.GuideComplete),
        [QuestType_e.Local] = new(QuestStart.AtItsPlace, Deed: QuestCategory_e.AreaQuest),
        [QuestType_e.Npc] = new(QuestStart.Accepted, Deed: QuestCategory_e.NpcQuestClear),
        [QuestType_e.DailyRandom] = new(QuestStart.Accepted, Returns: QuestPeriod.Day, Deed: QuestCategory_e.DailyRandomClear),
        [QuestType_e.Maribel] = new(QuestStart.Accepted, Returns: QuestPeriod.Cycle, Deed: QuestCategory_e.MaribelPoint),
        [QuestType_e.Outbreak] = new(QuestStart.Elsewhere, Deed: QuestCategory_e.OutbreakClear),
        [QuestType_e.Achievement] = new(QuestStart.ByItself),
        [QuestType_e.TermMission] = new(QuestStart.ByItself, Returns: QuestPeriod.Day, Deed: QuestCategory_e.WeeklyMission),
    };

    public static QuestKind Of(quest_data row)
    {
        QuestKind kind = s_all.GetValueOrDefault(row.Type, s_unknown);
        return row switch
        {
            { Type: QuestType_e.TermMission, Term_type: QuestTermType_e.Weekly } => kind with
            {
                Returns = QuestPeriod.Week,
                Deed = row.Ex_type == ExType_e.HighMission ? 0 : QuestCategory_e.HighWeeklyMission,
            },
            // Event quests at fixed hours don't count as daily missions.
            { Ex_type: ExType_e.Ontime } => kind with { Deed = 0 },
            // A quest that leads to a shop package ends when the package is bought.
            { Store_shortcut: true } => kind with { PaysAtOnce = true },
            // The quest has a closing dialogue, after which the client requests the reward.
            { Type: QuestType_e.Main, End_dialog_group: not 0 } => kind with { PaysAtOnce = false },
            { Repeat: true } when kind.Returns == QuestPeriod.Never => kind with { Returns = QuestPeriod.Pause },
            _ => kind,
        };
    }
}
