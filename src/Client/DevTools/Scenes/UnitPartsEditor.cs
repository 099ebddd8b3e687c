namespace Ardo.DevTools;

/// <summary>Marks the node of a character whose parts are being edited.</summary>
public sealed class UnitPartsEditor : Component;
