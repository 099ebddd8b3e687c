using System.Numerics;
using Ardo.Builder.World;
using Xunit;

namespace Ardo.Builder.Tests.World;

public sealed class PropBatchingTests
{
    [Theory]
    // not split: too few props, or few enough vertices
    [InlineData(20000, "0,0,0 9,0,0 20,0,0", "1 1 1")]
    [InlineData(8000, "0,0,0 1,0,0 9,0,0 10,0,0", "1 1 1 1")]
    // split across the longest side; the upper half comes first
    [InlineData(10000, "0,0,0 1,0,0 9,0,0 10,0,0", "11 11 21 21")]
    [InlineData(10000, "0,0,0 0,1,0 0,9,0 0,10,0", "21 21 11 11")]
    [InlineData(10000, "0,0,0 0,0,1 0,0,9 0,0,10", "11 11 21 21")]
    // otherwise split into four parts, or into eight from a height of 50 m
    [InlineData(10000, "0,0,60 60,49.9,60 0,0,0 60,49.9,0", "11 21 31 41")]
    [InlineData(10000, "0,0,60 60,50,60 0,0,0 60,50,0", "31 21 71 61")]
    // each further split adds a digit
    [InlineData(20000, "0,0,0 4,0,0 20,0,20 0,0,20 20,0,0", "131 231 21 11 41")]
    // props at the same position are never separated
    [InlineData(20000, "0,0,0 0,0,0 0,0,0 0,0,0", "111111111 111111111 111111111 111111111")]
    public void Things_get_the_index_of_their_box(int corners, string places, string indexes)
    {
        BatchingProp[] props = [.. places.Split(' ').Select(place => Prop(corners, new([.. place.Split(',').Select(float.Parse)])))];
        BatchingProp huge = Prop(WorldPropCombineVolumes.SPLIT_VERT_COUNT, new(500, 0, 0));
        var log = new StringWriter();
        var splitter = new BatchingSplitter(log);
        foreach (var prop in props.Append(huge).Append(Prop(0, default)))
            splitter.Add(prop);
        splitter.Build();
        Assert.Equal(indexes, string.Join(' ', props.Select(prop => prop.BatchingVolumeIndex)));
        Assert.Equal(1, huge.BatchingVolumeIndex);
        Assert.Equal("[Mesh Missing]block", log.ToString().Trim());
    }

    static BatchingProp Prop(int corners, Vector3 place) => new("block", "stone", corners, place, place, place);
}
