namespace Ardo.Ui;

/// <summary>Marks a camera of a template.</summary>
[Obsolete(OldWays.WIDGET)]
public sealed class IOSCameraRect : Component;
