namespace Ardo.Ui;

/// <summary>Marks an object of a template.</summary>
[Obsolete(ObsoleteReasons.WIDGET)]
public sealed class CloseEventComponent : Component;
