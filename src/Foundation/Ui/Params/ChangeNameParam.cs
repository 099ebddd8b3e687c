using ardo_define;

namespace Ardo.Ui;

/// <summary>Whose name is changed.</summary>
/// <param name="nItemMetaId">The ticket that the player used; 0 when he used none.</param>
public readonly record struct ChangeNameParam(ChangeNameType eType, int nItemMetaId = 0);
