/*
 * Tests the clips of creatures that are described in the project's real content, so a change to
 * those text files can make these tests fail. A CreatureRig is made from a line of content and
 * gives bones and clips. Loops are compared at their first and last sample, and the meshes of
 * great foes are posed sample by sample to find their lowest point.
 */
using System.Numerics;
using Ardo.Builder.World;
using Xunit;

namespace Ardo.Builder.Tests.World;

public sealed class CreatureTests
{
    /// <summary>
    /// Gives a file and a name for each creature instead of the rig itself, so that each becomes a
    /// test case of its own with a readable name.
    /// </summary>
    public static TheoryData<string, string> Animals()
    {
        var all = new TheoryData<string, string>();
        foreach (string file in new[] { "wild.txt", "companions.txt" })
        {
            foreach (var line in ContentLine.Read(Text(file)).Where(IsCreature))
                all.Add(file, line.Word(1));
        }
        return all;
    }

    // Lines without a bone only change the size of a creature that is defined elsewhere.
    static bool IsCreature(ContentLine line) => line.Children.Any(below => below.Word(0) == "bone");

    static string Text(string file) => Path.Combine(ProjectFolder.Find("content"), "world", file);

    [Theory]
    [MemberData(nameof(Animals))]
    public void Loops_end_as_they_began(string file, string name)
    {
        // Single throws if two creatures in a file share a name.
        var animal = new CreatureRig(ContentLine.Read(Text(file)).Single(l => IsCreature(l) && l.Word(1) == name));
        foreach (var clip in animal.Clips().Where(c => c.Loop))
        {
            foreach (var track in clip.Tracks)
            {
                // A quaternion and its negative stand for the same turn, hence the absolute value.
                // A dot product of .9999 allows a difference of about 1.6 degrees.
                Assert.True(MathF.Abs(Quaternion.Dot(track.Rotations![0], track.Rotations[^1])) > .9999f, $"{clip.Name} turns {animal.Bones[track.Node].Name}");
                Assert.True(Vector3.Distance(track.Positions![0], track.Positions[^1]) < .001f, $"{clip.Name} moves {animal.Bones[track.Node].Name}");
            }
        }
    }

    [Theory]
    [InlineData("plumber", "attack01")]
    [InlineData("stoker", "idle01")]
    [InlineData("stoker", "attack01")]
    [InlineData("stoker", "attack02")]
    public void What_a_great_foe_strikes_with_stays_above_the_floor(string name, string clip)
    {
        var foe = new CreatureRig(ContentLine.Read(Text("foes.txt")).Single(l => l.Word(1) == name));
        // Names other than plumber get the stoker's mesh, so a case for a third foe needs a branch
        // here.
        var mesh = name == "plumber" ? Plumber.Build(foe) : Stoker.Build(foe);
        var moves = foe.Clips().Single(c => c.Name == clip);
        for (int sample = 0; sample < moves.Samples; sample++)
        {
            var places = ClipSampler.At(foe.Bones, moves, sample);
            // The lowest vertex of the whole mesh is measured. It may reach .45 below the floor,
            // but a foe whose lowest point is more than .1 above it fails as well.
            Assert.InRange(mesh.Vertices.Min(v => ClipSampler.Moved(v, places).Y), -.45f, .1f);
        }
    }
}
