using Ardo.Realm.Quests;
using ardo_msg_define;
using quest_meta;

namespace Ardo.Realm.Progression;

/// <summary>Counts how often the character has completed daily and weekly missions.</summary>
sealed class QuestGrowthMeasure : IGrowthMeasure
{
    public void Measure(growth_point points, Character character, GameData data) =>
        points.CombatMission = character.Get<QuestLog>().Done.Where(done => data.Find<quest_data>(done.Key)?.Type == QuestType_e.TermMission)
            .Sum(done => done.Value.Times);
}
