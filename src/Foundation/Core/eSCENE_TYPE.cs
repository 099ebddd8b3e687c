/*
 * Numbers the scenes upwards from Intro = 0, with -1 for none.
 */
namespace Ardo.Core;

/// <summary>The application's scenes.</summary>
public enum eSCENE_TYPE
{
    None = -1,
    Intro,
    Patch,
    Login,
    Lobby,
    CharacterCreate,
    InGame,
    TestInGame,
}
