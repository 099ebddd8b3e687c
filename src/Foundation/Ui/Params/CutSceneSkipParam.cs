namespace Ardo.Ui;

/// <summary>Opens the window that lies over a cut-scene.</summary>
/// <param name="PlayTime">Length of the scene in seconds.</param>
/// <param name="HideButton">True if the player can't skip the scene.</param>
public readonly record struct CutSceneSkipParam(float PlayTime, bool HideButton);
