namespace Ardo.Tests;

/// <summary>The kinds of things that players own.</summary>
[Flags]
enum HoldingKinds
{
    None = 0,
    Money = 1,
    Items = 2,
}
