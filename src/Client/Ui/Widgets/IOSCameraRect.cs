namespace Ardo.Ui;

/// <summary>Marks a camera of a template.</summary>
public sealed class IOSCameraRect : Component;
