using ardo_define;

namespace Ardo.Ui;

/// <summary>What is renamed, for example a character or a guild.</summary>
/// <param name="nItemMetaId">The rename ticket that the player uses; 0 for none.</param>
public readonly record struct ChangeNameParam(ChangeNameType eType, int nItemMetaId = 0);
