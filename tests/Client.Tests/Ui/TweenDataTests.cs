/*
 * Copies a tween's settings through TweenerData to a second node and checks that both nodes end
 * alike. The tween types come from Tweens as functions, because the node they are added to exists
 * only once a test runs. A separate test covers the lookup of texts by key and language.
 */
namespace Ardo.Ui;

/// <summary>Settings of tweens and labels that are copied from one object to another.</summary>
public sealed class TweenDataTests : TestHost
{
    public static TheoryData<Func<Node, WidgetTween>> Tweens => new(
        node => Made(node.Add<AlphaTween>(), tween => (tween.From, tween.To) = (0.2f, 0.7f)),
        node => Made(node.Add<ColorTween>(), tween => (tween.From, tween.To) = (new(1, 0, 0, 0.5f), new(0, 1, 0))),
        node => Made(node.Add<PositionTween>(), tween => (tween.From, tween.To) = (new(1, 2, 3), new(4, 5, 6))),
        node => Made(node.Add<RotationTween>(), tween => tween.To = new(0, 90, 0)),
        node => Made(node.Add<ScaleTween>(), tween => tween.To = new(2)),
        node => Made(node.Add<TransformTween>(), tween => (tween.To, tween.ParentWhenFinished) = (node.Parent, true)));

    [Theory]
    [MemberData(nameof(Tweens))]
    public void ACopiedTweenLeadsToTheSameEnd(Func<Node, WidgetTween> make)
    {
        Node root = new("root") { Position = new(7, 0, 0) }, one = Box("one"), other = Box("other");
        WidgetTween tween = make(one);
        TweenData.TweenerData data = default;
        // Set reads the tween into the data, and Get writes the data to the other node, so this
        // order is required.
        data.Set(tween);
        data.Get(other);
        // The tweens last 0.5 seconds, so both have finished.
        Pass(1);
        Widget a = one.Get<Widget>()!, b = other.Get<Widget>()!;
        Assert.Equal((one.Position, one.Rotation, one.LocalScale, a.Alpha, a.Color), (other.Position, other.Rotation, other.LocalScale, b.Alpha, b.Color));
        // Without this check the test would also pass if neither tween had changed anything. The
        // values are those that Box starts with.
        Assert.NotEqual((new(-3, 0, 0), Quaternion.Identity, Vector3.One, 1, Color.White),
            (one.LocalPosition, one.LocalRotation, one.LocalScale, a.Alpha, a.Color));

        Node Box(string name)
        {
            Node box = new(name, root) { LocalPosition = new(-3, 0, 0) };
            box.Add<Widget>();
            return box;
        }
    }

    [Fact]
    public void ATextStandsInTheChosenLanguageOrTheFirst()
    {
        WidgetTexts texts = App.System<WidgetTexts>();
        texts.Load(CSVReader.SplitCsvGrid("KEY,English,Français\nyes,Yes,Oui\nno,\"No, thanks\",\n"));
        texts.Language = "Français";
        // An empty cell gives the key, as an unknown key does, and not the English text.
        Assert.Equal(("Oui", "no", "maybe"), (texts.Get("yes"), texts.Get("no"), texts.Get("maybe")));
        texts.Language = "";
        // With no language chosen the first column after KEY counts. The quotes keep the comma
        // inside the cell.
        Assert.Equal("No, thanks", texts.Get("no"));
    }

    static WidgetTween Made<T>(T tween, Action<T> set)
        where T : WidgetTween
    {
        (tween.Duration, tween.Ease) = (0.5f, EaseType.easeInQuad);
        set(tween);
        return tween;
    }
}
