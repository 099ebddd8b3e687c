namespace Ardo.Net;

/// <summary>Where a logout leads; the server sends it back.</summary>
public enum eSceneTrasition
{
    None,
    Intro,
    Login,
}
