namespace Ardo.Ui;

/// <summary>A letter that wants a yes or a no.</summary>
/// <param name="MetaID">What kind of thing the letter is.</param>
/// <param name="PersetiD">Which words it has.</param>
/// <param name="DBID">The letter itself.</param>
public readonly record struct LetterInfo(int MetaID, int PersetiD, long DBID);
