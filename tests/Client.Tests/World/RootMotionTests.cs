namespace Ardo.World;

public class RootMotionTests
{
    const string DATA = """{"m_RootMotions":[{"name":"pc","fps":30,"clips":[{"name":"dodge","index":0,"frameCount":2,"positions":[[0,0,0],[0,1,-1],[1,1,-3]],"destination":[1,0,-3]}]}]}""";

    [Fact]
    public void ClipsCarryTheirUnitOverTheGround()
    {
        RootMotionData data = Json.Read<RootMotionData>(DATA)!;
        Assert.Null(data.Get("boar").name);
        UnitRootMotion motion = new(data.Get("pc"));
        Assert.Equal(new Vector3(1, 0, -3), motion.GetRootMotionDest("dodge"));
        Assert.Equal(new Vector3(0.5f, 0, -1.5f), motion.GetAniDistance("dodge", 0.5f, 1.5f));
        Assert.Equal(new Vector3(0, 0, 0.5f), motion.GetAniDistance("dodge", 1, 0.5f));
        Assert.Equal(new Vector3(0, 0, 1), motion.GetAniDistance("dodge", 1, 2));
        Assert.Equal(Vector3.Zero, motion.GetAniDistance("idle", 0, 1));
    }
}
