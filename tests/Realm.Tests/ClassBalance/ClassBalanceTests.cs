using Xunit;

namespace Ardo.Tests;

/// <summary>Compares the classes roughly. The benchmark "ClassBalance" measures more precisely, and balances the classes.</summary>
public sealed class ClassBalanceTests
{
    /// <summary>In per cent. Between even classes, chance alone doesn't reach these limits in 60 duels.</summary>
    const double Most = 65, MostOfOne = 85;

    [Fact]
    public void No_class_wins_far_too_often()
    {
        using ClassDuels duels = new(BuiltContent.Data, seed: 1);
        ClassWins wins = duels.Fight(60);
        Assert.True(wins.Most < MostOfOne && ClassDuels.Classes.All(job => wins.Of(job) < Most),
            string.Join('\n', ClassDuels.Classes.Select(wins.Describe))
            + "\nThis command finds better factors: dotnet run -c Release --project benchmarks ClassBalance");
    }
}
