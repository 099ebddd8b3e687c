using quest_meta;

namespace Ardo.Realm.Quests;

/// <summary>How the quests of a kind come, pay and return.</summary>
/// <param name="Begins">Who starts them.</param>
/// <param name="PaysAtOnce">The reward comes with the last deed; else it waits until it is taken.</param>
/// <param name="Returns">What has been done in the last period can be done again in the next one.</param>
/// <param name="Deed">What the end of one counts as for other quests.</param>
sealed record QuestKind(QuestStart Begins, bool PaysAtOnce = false, QuestPeriod Returns = QuestPeriod.Never, QuestCategory_e Deed = 0)
{
    static readonly QuestKind s_unknown = new(QuestStart.Elsewhere);

    static readonly Dictionary<QuestType_e, QuestKind> s_all = new()
    {
        [QuestType_e.Main] = new(QuestStart.InOrder, PaysAtOnce: true),
        [QuestType_e.Guide] = new(QuestStart.ByItself, Deed: QuestCategory_e.GuideComplete),
        [QuestType_e.Local] = new(QuestStart.AtItsPlace, Deed: QuestCategory_e.AreaQuest),
        [QuestType_e.Npc] = new(QuestStart.Accepted, Deed: QuestCategory_e.NpcQuestClear),
        [QuestType_e.DailyRandom] = new(QuestStart.Accepted, Returns: QuestPeriod.Day, Deed: QuestCategory_e.DailyRandomClear),
        [QuestType_e.Maribel] = new(QuestStart.Accepted, Returns: QuestPeriod.Cycle),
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
            // The bells of an event are no missions of the day.
            { Ex_type: ExType_e.Ontime } => kind with { Deed = 0 },
            // What leads to a package ends when that is bought.
            { Store_shortcut: true } => kind with { PaysAtOnce = true },
            // Whoever gave it has something to say first, and the game takes the reward when that is heard.
            { Type: QuestType_e.Main, End_dialog_group: not 0 } => kind with { PaysAtOnce = false },
            { Repeat: true } when kind.Returns == QuestPeriod.Never => kind with { Returns = QuestPeriod.Pause },
            _ => kind,
        };
    }
}
