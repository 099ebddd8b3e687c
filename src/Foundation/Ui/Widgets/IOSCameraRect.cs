namespace Ardo.Ui;

/// <summary>Marks a camera of a template.</summary>
[Obsolete(ObsoleteReasons.WIDGET)]
public sealed class IOSCameraRect : Component;
