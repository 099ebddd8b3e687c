/*
 * Chooses a text by quest type, inserts the quest's name and puts the party text in front where it
 * applies.
 */
using Ardo.Data;
using ardo_define;
using quest_meta;

namespace Ardo.Quests;

/// <summary>Builds the titles that windows show for quests.</summary>
static class QuestTitles
{
    const int PARTY = 21139, OTHER = 21701;

    static readonly Dictionary<QuestType_e, int> s_Forms = new()
    {
        [QuestType_e.Main] = 21700, [QuestType_e.Local] = OTHER, [QuestType_e.Npc] = 52601, [QuestType_e.DailyRandom] = 52625,
        [QuestType_e.Maribel] = 900970176,
    };

    /// <summary>
    /// A type without an entry, such as TermMission, gets OTHER, like Local. A null name becomes
    /// empty.
    /// </summary>
    public static string Of(quest_data row) =>
        (row is { Party_play: true, Type: not QuestType_e.Achievement } ? LocalizeText.Translation(PARTY) + " " : "")
        + LocalizeText.Translation(s_Forms.GetValueOrDefault(row.Type, OTHER), row.Meta_name ?? "");
}
