namespace Ardo.Ui;

/// <summary>The item with which the player proposes marriage.</summary>
/// <param name="Friend">The character to propose to; 0 lets the player choose.</param>
public readonly record struct ProposeItem(int MetaID, long DBID, long Friend = 0);
