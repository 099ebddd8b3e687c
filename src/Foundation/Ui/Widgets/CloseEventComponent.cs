namespace Ardo.Ui;

/// <summary>A marker in templates, without any behaviour.</summary>
[Obsolete(ObsoleteReasons.WIDGET)]
public sealed class CloseEventComponent : Component;
