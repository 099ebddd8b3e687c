/*
 * Shows the matchmaking window by faking a search rather than by opening the window directly.
 * Search chooses a dungeon zone, stores it as the party's search, adds a MatchingManager to the
 * scene and hands it a made-up team.
 */
using ardo_define;
using ardo_msg_matching;
using Ardo.Content;
using Ardo.Data;
using character_meta;
using zone_meta;

namespace Ardo.Gallery;

/// <summary>The matchmaking window while it searches for players.</summary>
static class MatchingSamples
{
    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("Matching", (_, scene) => Search(scene, 2)),
        ("Matching.Alone", (_, scene) => Search(scene, 1)),
        ("Matching.Spoken", (ui, scene) =>
        {
            ui.Open(eUI_TYPE.GameBoard);
            Search(scene, 2);
            MessageSender.Instance.GameQuestDialog(DataManager.Instance.Access<Quest>().GetDialogInfo(14011), true, null);
        }),
        ("Matching.Ready", (_, scene) => Search(scene, 4, MatchingTeamState_e.Match)),
    ];

    static void Search(Node scene, int people, MatchingTeamState_e state = MatchingTeamState_e.MatchWait)
    {
        character_data[] kinds = [.. MetaTable.Instance.All<character_data>().Where(kind => kind.Open)];
        dungeon_meta.dungeon_data nest = MetaTable.Instance.All<dungeon_meta.dungeon_data>().First(row => row.Type == dungeon_meta.DungeonType_e.Nest);
        // Goes from the first nest dungeon to the dungeon zone that refers to it by
        // Zone_ex_meta_id; First throws if no zone does.
        DataManager.Instance.Access<Party>().Search =
            new(MetaTable.Instance.All<zone_data>().First(zone => zone.Type == AreaType_e.Dungeon && zone.Zone_ex_meta_id == nest.Meta_id).Meta_id);
        scene.Add<MatchingManager>();
        // Steps of three vary the characters: with eight open kinds, four people get indexes 0, 3,
        // 6 and 1. Member 0 bears the player's name, the others their number, and only member 1
        // has voted yes.
        MatchingManager.SetMathingState(state, [.. Enumerable.Range(0, people).Select(i => new TeamMember
        {
            Character_meta_id = kinds[(i * 3) % kinds.Length].Meta_id, Name = i == 0 ? DataManager.Instance.Player!.UnitName : $"{i}",
            Vote = i == 1 ? MatchingTeamMemberVote_e.Yes : MatchingTeamMemberVote_e.Wait,
        })]);
    }
}
