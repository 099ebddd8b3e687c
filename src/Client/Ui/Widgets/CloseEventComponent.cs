namespace Ardo.Ui;

/// <summary>Marks an object of a template.</summary>
public sealed class CloseEventComponent : Component;
