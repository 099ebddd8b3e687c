namespace Ardo.Assets;

/// <summary>Who looks out of a hole: somebody ordinary, somebody golden, or what nobody should touch.</summary>
public enum MiniGameObjectTypes
{
    Yellow,
    Blue,
    Black,
}
