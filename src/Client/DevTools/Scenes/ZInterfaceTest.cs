/*
 * test1 takes the component from the node, destroys the node at once and then calls GOGO through
 * TestState. The C# object outlives its node, so the call still runs, and GOGO logs a second line
 * when Live returns null.
 */
namespace Ardo.DevTools;

/// <summary>Calls a component through an interface after its node was destroyed.</summary>
public sealed class ZInterfaceTest : Component
{
    /// <summary>A node with a <see cref="ZInter1"/>.</summary>
    public Node m_Test = null!;

    public void test1()
    {
        TestState state = new();
        ZInter1 called = (ZInter1)m_Test.Get<ZZZInter>()!;
        called.Init();
        m_Test.Destroy(now: true);
        state.execute(called);
    }

    protected override void Update()
    {
        // The check for a live node keeps a second key press from running the test on a destroyed
        // node.
        if (Input.KeyReleased("Home") && m_Test.Live() is not null) test1();
    }
}

interface ZZZInter
{
    void GOGO();
}

sealed class ZInter1 : Component, ZZZInter
{
    public TestRef<ZInter1>? state { get; private set; }

    public void Init() => state = new(this);

    public void GOGO()
    {
        Debug.Log("ZInter1 호출됨");
        if (this.Live() is null) Debug.Log("ZInter1 this == null!!!!");
    }
}

sealed class TestState : State<ZInter1>
{
    public override void execute(ZInter1 pUnit) => pUnit.GOGO();
}
