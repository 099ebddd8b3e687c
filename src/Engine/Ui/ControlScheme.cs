namespace Ardo.Engine;

/// <summary>The kind of input device that the player used last.</summary>
public enum ControlScheme
{
    Mouse = 0,
    Touch = 1,
    Controller = 2,
}
