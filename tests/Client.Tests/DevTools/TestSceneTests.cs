/*
 * Tries out small, independent pieces of the game: table checks, UI actions, rising numbers, a
 * portrait, the drawing size and a sample row. Most tests add the component to a new node, set its
 * fields by hand and, where the result depends on time, let frames run by Step or Pass before they
 * look. The nested classes Counted and Row only supply an action that records its calls and a
 * class to check columns against.
 */
using System.Text.Json;
using Ardo.Combat;
using Ardo.World;

namespace Ardo.DevTools;

/// <summary>Small components that developers try out, or that content can place.</summary>
public sealed class TestSceneTests : GameHost
{
    [Fact]
    public void ATableIsCheckedAgainstItsClass()
    {
        Assert.Equal(("CMN_Store", null), (HashList.GetCSVClassName("CMN_Store"), HashList.GetCSVClassName("store")));
        Assert.Null(HashList.GetConvertClass("CMN_Store", [], []));
        // The misspelling is intended: Row has no property of that name, so the column is
        // reported.
        Assert.Equal(["Nmae"], HashList.checkProperties(typeof(Row), ["Id", "Nmae"], [","]));
        // Of the empty line and the line with two empty cells, just one is reported. Without any
        // complaint the result is null, not an empty list.
        Assert.Single(HashList.checkProperties(typeof(Row), ["Id", "Name"], ["1,lamp", "", ","])!);
        Assert.Null(HashList.checkProperties(typeof(Row), ["Id", "Name"], ["1,lamp"]));
    }

    [Fact]
    public void AnActionBeginsAndEndsWithItsComponent()
    {
        Counted action = new Node("action").Add<Counted>();
        action.SetEnable(false);
        action.SetEnable(true);
        // The first "begin" comes from adding the component, before SetEnable is called.
        Assert.Equal(["begin", "end", "begin"], action.Heard);
    }

    [Fact]
    public void ADestroyedComponentCanStillBeCalled()
    {
        ZInterfaceTest test = new Node("test").Add<ZInterfaceTest>();
        test.m_Test = new("called");
        ZInter1 called = test.m_Test.Add<ZInter1>();
        test.test1();
        // Live gives null for a destroyed component, while the C# object behind the reference
        // remains and its fields can be read.
        Assert.Null(called.Live());
        Assert.NotNull(called.state);
    }

    [Fact]
    public void NumbersRiseAndDisappear()
    {
        DamageFontUI text = new Node("text").Add<DamageFontUI>();
        DamageFont number = new Node("number").Add<DamageFont>();
        for (int i = 0; i < 2; i++) number.m_listNumbers.Add(new Node("digit", number.Node).Add<Billboard>());
        number.SetNumber();
        Assert.Equal([0, 0.5f], number.m_listNumbers.Select(digit => digit.Node.LocalPosition.X));
        Pass(0.5f);
        Assert.InRange(text.Node.Position.Y, 0.1f, 0.5f);
        Assert.True(number.Node.LocalScale.X > 2);
        Pass(0.7f);
        // This is null only if both the text and the number are gone, 1.2 seconds after the start.
        Assert.Null(text.Live() as Component ?? number.Live());
        // The lowest digit comes first, and a zero within the number is kept.
        Assert.Equal([5, 0, 2], DamageFontUI.MakeArray(205));
    }

    /// <summary>A portrait of 1000 x 600 on a screen of 1920 x 1080, cut at 70 % of its height.</summary>
    [Theory]
    [InlineData(600, 420, true, 0.01125f, 0.02625f)]
    [InlineData(600, 900, true, 0, 0.0375f)]
    [InlineData(500, 420, false, 0, 0)]
    public void APortraitIsCutToTheScreen(float height, float control, bool cut, float top, float bottom)
    {
        MirelRender render = new Node("portrait").Add<MirelRender>();
        render.m_camera = new Node("eye").Add<Camera>();
        render.m_portraitMesh = new Node("plane").Add<MeshRenderer>();
        render.m_portraitMesh.Mesh = new() { Vertices = [default, new(1000, height, 0)] };
        render.m_screenSliceControlPoint = new("control") { Position = new(0, control, 0) };
        // Apply gives the camera a target of the mesh's size, so the mesh must be set before.
        render.Apply();
        Assert.Equal((1000, (int)height), (render.m_camera.Target!.Width, render.m_camera.Target.Height));
        Assert.True(render.RefreshBounds());
        // The rates are shares of the portrait's width. 600 / 1000 - 1080 / 1920 = 0.0375 is too
        // much. At 420 / 600 = 0.7, 30 % of that goes above (0.01125) and 70 % below (0.02625). A
        // control point at 900 counts as the upper edge, so all of it goes below. A height of 500
        // gives 0.5, less than 0.5625, and nothing is cut.
        Assert.Equal(cut, render.GetSliceRate(new(1920, 1080), out float above, out float below));
        Assert.Equal((top, bottom), (MathF.Round(above, 5), MathF.Round(below, 5)));
    }

    /// <summary>On a screen of 2000 x 1000.</summary>
    [Theory]
    [InlineData(15, 1000, 500)]
    [InlineData(25, 1400, 700)]
    [InlineData(60, 2000, 1000)]
    public void ACameraDrawsLessIfTheGameIsSlow(int frames, int width, int height)
    {
        ScreenSize = new(2000, 1000);
        new Node("fps").Add<Fps>();
        // One step more than a second holds, so that rounding can't leave the sum just short of a
        // second.
        for (int i = 0; i <= frames; i++) Step(1f / frames);
        PostProcssingUpscaling eye = new Node("eye").Add<PostProcssingUpscaling>();
        eye.m_camera = eye.Node.Add<Camera>();
        Step();
        Assert.Equal((width, height), (eye.m_camera.Target!.Width, eye.m_camera.Target.Height));
    }

    [Fact]
    public void ASampleRowReadsNumbersFromTexts()
    {
        TestItem item = new();
        item.Setup(JsonDocument.Parse("""{ "ID": "7", "Name": "lamp", "Type": "2" }""").RootElement);
        Assert.Equal((7, "lamp", 2), (item.Identity(), item.Name, item.Type));
    }

    sealed class Counted : UIAction
    {
        public List<string> Heard { get; } = [];

        public override void Begin() => Heard.Add("begin");

        public override void End() => Heard.Add("end");
    }

    sealed class Row
    {
        public int Id { get; set; }

        public string Name { get; set; } = "";
    }
}
