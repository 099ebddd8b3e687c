namespace Ardo.Net;

/// <summary>The scene that follows a logout. The server returns the value in its answer.</summary>
public enum eSceneTrasition
{
    None,
    Intro,
    Login,
}
