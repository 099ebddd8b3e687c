/*
 * Every kind has its own bit, None included, so a default value of 0 equals no member.
 */
namespace Ardo.Auto;

/// <summary>The kinds of automatic play.</summary>
[Flags]
public enum eAUTO_TYPE
{
    None = 1,
    Move = 2,
    Battle = 4,
    Quest = 8,
    Approach = 16,
    Dungeon = 32,
    NpcQuestShortCut = 64,
    SpawnerMove = 128,
    RepeatBattle = 256,
    MaribelQuest = 512,
}
