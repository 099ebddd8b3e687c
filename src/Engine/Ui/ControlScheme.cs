namespace Ardo.Engine;

/// <summary>What the player used last.</summary>
public enum ControlScheme
{
    Mouse = 0,
    Touch = 1,
    Controller = 2,
}
