namespace Ardo.Assets;

/// <summary>The kinds of targets in the patch minigame: yellow is a normal duck, blue a golden one, and black a bomb, which ends the game.</summary>
public enum MiniGameObjectTypes
{
    Yellow,
    Blue,
    Black,
}
