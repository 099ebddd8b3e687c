namespace Ardo.Progression;

/// <summary>The check on a menu button or a tab.</summary>
public sealed class MenuContentsOpenCheck : ContentsOpenCheck;
