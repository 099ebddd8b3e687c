namespace Ardo.Ui;

/// <summary>What the window of a fallen fighter opens with.</summary>
/// <param name="count">Seconds until he stands again.</param>
public readonly record struct ColosseumDieParam(int count);
