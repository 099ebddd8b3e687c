namespace Ardo.Ui;

/// <summary>A letter item that the player must accept or reject.</summary>
/// <param name="MetaID">The item type.</param>
/// <param name="PersetiD">The number of the letter's text.</param>
/// <param name="DBID">The item.</param>
public readonly record struct LetterInfo(int MetaID, int PersetiD, long DBID);
