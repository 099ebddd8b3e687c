namespace Ardo.Items;

/// <summary>A source of an item.</summary>
/// <param name="Sign">Icon for the type of source.</param>
/// <param name="Name">The seller or the monster, for example, or the place of production.</param>
/// <param name="Place">The location or the materials, and the drop rate if it is below 100 %.</param>
/// <param name="Go">Leads the player to the source; null if that isn't possible.</param>
/// <param name="Locked">Why the player can't go there yet; empty if he can.</param>
public sealed record ItemSource(string Sign, string Name, string Place, Action? Go, string Locked = "");
