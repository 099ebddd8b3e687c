namespace Ardo.Core;

/// <summary>The scenes of the application.</summary>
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
