/*
 * Pins down how the collection helpers treat ties, empty or null lists, overflow, repeated keys
 * and changed weights, since some of these cases end differently than in LINQ.
 */
namespace Ardo.Core;

public class CollectionExtensionTests : TestHost
{
    [Fact]
    public void ExtremesAndSumsHandleTiesAndEmptyLists()
    {
        string[] words = ["abc", "x", "long one", "y", "other 8."], none = [];
        // Two words have eight characters and two have one; of equals, the first wins.
        Assert.Equal(("long one", "x"), (IEnumerableEx.MaxBy(words, word => word.Length), IEnumerableEx.MinBy(words, word => word.Length)));
        Assert.Equal((-1, -8), (LinqEx.Max(words, word => -word.Length), LinqEx.Min(words, word => -word.Length)));
        // With nothing to choose from, MaxBy gives null but MinBy throws, while Max and Min give 0
        // and Mul gives 1.
        Assert.Null(IEnumerableEx.MaxBy(none, word => word.Length));
        Assert.Throws<InvalidOperationException>(() => IEnumerableEx.MinBy(none, word => word.Length));
        Assert.Equal((0, 0, 1.0), (LinqEx.Max(none, word => 5), LinqEx.Min(none, word => 5), LinqEx.Mul(none, word => 5)));
        // The lengths add up to 21, and 21 / 5 = 4.2.
        Assert.Equal((float.NaN, 4.2), (LinqEx.Average(none, word => 5f), LinqEx.Average(words, word => (double)word.Length)));
        // The int sum wraps around instead of throwing, and a null list sums to 0.
        Assert.Equal((int.MinValue, 0L), (LinqEx.Sum([int.MaxValue, 1], number => number), LinqEx.Sum((long[]?)null, number => number)));
        Assert.Equal((3, -1), (IEnumerableEx.IndexOf(words, "y"), IEnumerableEx.IndexOf(words, "z")));
    }

    [Fact]
    public void AMapEndsAtTheFirstRepeatedKey()
    {
        // The second 1 ends the map, so 3 doesn't get in, and one error is logged.
        Assert.Equal([1, 2], ListEx.ToDictionary([1, 2, 1, 3], number => number).Keys);
        Assert.EndsWith(" : -1", Assert.Single(TakeErrors()).Text);
    }

    [Fact]
    public void LooseValuesAreNeverConverted()
    {
        Dictionary<string, object?> values = new() { ["n"] = 5 };
        // An int that is asked for as a float gives null, just as a missing key does.
        Assert.Equal((5, null, null), (values.GetAsInt("n"), values.GetAsFloat("n"), values.GetAsString("m")));
    }

    [Fact]
    public void KeysAreDrawnByTheirWeightsAsTheyAreNow()
    {
        Dictionary<string, int> weights = new() { ["often"] = 3, ["never"] = 0, ["seldom"] = 1 };
        WeightedRandomizer<string> chance = WeightedRandomizer.From(weights);
        Dictionary<string, int> drawn = Enumerable.Range(0, 4000).CountBy(_ => chance.TakeOne()).ToDictionary();
        // A weight of 1 in 4 means about 1000 of 4000 draws. A margin of 100 is more than three
        // standard deviations, so chance rarely breaks this.
        Assert.InRange(drawn["seldom"], 900, 1100);
        Assert.Equal(4000, drawn["seldom"] + drawn["often"]);
        (weights["often"], weights["seldom"], weights["never"]) = (0, 0, 1);
        // The randomizer looks at the dictionary itself, so changed weights count without a new
        // randomizer.
        Assert.Equal("never", chance.TakeOne());
    }
}
