namespace Ardo.Tests;

[Flags]
enum HoldingKinds
{
    None = 0,
    Money = 1,
    Items = 2,
}
