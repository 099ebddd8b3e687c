/*
 * Checks how far a clip moves its unit between two points in time, given in frames, by
 * interpolating between the clip's samples and leaving out the height.
 */
namespace Ardo.World;

public class RootMotionTests
{
    /// <summary>
    /// Sample 0 is the start, so a clip of two frames has three samples; "step" lacks the last one.
    /// Coordinates that aren't given are 0.
    /// </summary>
    const string DATA = """
        {"m_RootMotions":[{"name":"pc","fps":30,"clips":[
          {"name":"dodge","frameCount":2,"positions":[{},{"Y":1,"Z":-1},{"X":1,"Y":1,"Z":-3}],"destination":{"X":1,"Z":-3}},
          {"name":"step","frameCount":2,"positions":[{},{"Z":-1}]}]}]}
        """;

    /// <summary>
    /// From 0.5 to 1.5 "dodge" goes from (0, -0.5) to (0.5, -2), which makes (0.5, -1.5). Going
    /// back from 1 to 0.5 gives the reverse way, and an unknown clip gives none.
    /// </summary>
    [Theory]
    [InlineData("dodge", 0.5f, 1.5f, 0.5f, -1.5f)]
    [InlineData("dodge", 1, 0.5f, 0, 0.5f)]
    [InlineData("dodge", 1, 2, 1, -2)] // stops at the end of the clip
    [InlineData("dodge", 1.5f, 9, 0.5f, -1)] // must not move back after the end
    [InlineData("dodge", 5, 9, 0, 0)]
    [InlineData("step", 0, 1.9f, 0, -1)] // this clip has no sample at its end
    [InlineData("idle", 0, 1, 0, 0)]
    public void ClipsCarryTheirUnitOverTheGround(string clip, float from, float to, float x, float z)
    {
        RootMotionData data = Json.Read<RootMotionData>(DATA)!;
        // An unknown name yields an entry without a name instead of an exception.
        Assert.Null(data.Get("boar").name);
        UnitRootMotion motion = new();
        motion.Initialize(data.Get("pc"));
        Assert.Equal(new Vector3(1, 0, -3), motion.GetRootMotionDest("dodge"));
        Assert.Equal(0, Vector3.Distance(new(x, 0, z), motion.GetAniDistance(clip, from, to)), 0.001);
    }
}
