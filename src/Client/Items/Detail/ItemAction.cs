namespace Ardo.Items;

/// <summary>Something that can be done with a thing.</summary>
/// <param name="Word">On its button.</param>
/// <param name="Run">Does it.</param>
/// <param name="Enabled">It can be done now.</param>
/// <param name="IsMain">What one mostly wants to do with it.</param>
/// <param name="Sign">The picture of a deed that leads elsewhere; empty for the others.</param>
/// <param name="WhyNot">Shown when the action is disabled; null when the reason is the class or level that the item requires.</param>
public sealed record ItemAction(string Word, Action Run, bool Enabled = true, bool IsMain = false, string Sign = "", string? WhyNot = null)
{
    public bool IsWay => Sign != "";
}
