using ardo_define;

namespace Ardo.Ui;

/// <summary>Opens the window for a new name, for example of a character or a guild.</summary>
/// <param name="nItemMetaId">The rename ticket that the player uses; 0 for none.</param>
public readonly record struct ChangeNameParam(ChangeNameType eType, int nItemMetaId = 0);
