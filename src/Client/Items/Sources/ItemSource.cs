namespace Ardo.Items;

/// <summary>One way to come by a thing.</summary>
/// <param name="Sign">What kind of way it is.</param>
/// <param name="Name">Who has it, or what it is made of.</param>
/// <param name="Place">Where that is, and how often it brings the thing.</param>
/// <param name="Go">Leads there; nothing where nobody can be led.</param>
public sealed record ItemSource(string Sign, string Name, string Place, Action? Go);
