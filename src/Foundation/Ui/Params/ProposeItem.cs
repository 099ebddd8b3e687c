namespace Ardo.Ui;

/// <summary>What makes the question a promise.</summary>
/// <param name="Friend">Who is meant; 0 when the player has still to choose.</param>
public readonly record struct ProposeItem(int MetaID, long DBID, long Friend = 0);
