namespace Ardo.Ui;

/// <summary>Marks an object of a template.</summary>
[Obsolete(OldWays.WIDGET)]
public sealed class CloseEventComponent : Component;
