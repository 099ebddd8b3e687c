/*
 * Each test adds one component to m_node, lets simulated time pass with Pass, or calls the
 * component directly, and reads the result from the node or from a log. The Easing helper runs
 * from 1 to 2 linearly, so the expected value at a given time can be worked out by hand. Its
 * settings are assigned after Add and before the first frame.
 */
namespace Ardo.Ui;

/// <summary>Small components that templates use: presses, easings, particles and labels.</summary>
public sealed class SmallWidgetTests : TestHost
{
    readonly Node m_node = new("thing");

    [Theory]
    [InlineData(0.4f, "released short")]
    [InlineData(1.2f, "long released")]
    public void APressIsShortOrLongButNeverBoth(float seconds, string heard)
    {
        List<string> log = [];
        PressChecker press = m_node.Add<PressChecker>();
        press.OnStartPress(() => log.Add("short"), () => log.Add("long"));
        Pass(seconds);
        // The entry marks the moment of release: a short press is reported after it, a long one
        // while the button is still held. The second OnEndPress and the further two seconds must
        // add nothing.
        log.Add("released");
        press.OnEndPress();
        press.OnEndPress();
        Pass(2);
        Assert.Equal(heard, string.Join(' ', log));
    }

    [Fact]
    public void AnEasingPlaysAgainWhenAskedAndStartsOverWhenHidden()
    {
        EasingComponent easing = Easing(StyleType.Scale, 0.5f);
        Pass(1);
        Assert.Equal((PlayType.End, 2f), (easing.Data.Play, m_node.LocalScale.X));
        // A change of scene destroys the manager of the easings. Windows that stay open must be able to play their easings without the manager.
        Managers.Destroy([typeof(EasingManager)]);
        easing.m_Refresh = true;
        Pass(0.3f);
        // After 0.3 of 0.5 seconds the scale is about 1 + 0.6 = 1.6, so the easing has started
        // over from 1 and is still running.
        Assert.InRange(m_node.LocalScale.X, 1.3f, 1.7f);
        m_node.Active = false;
        Pass(0.1f);
        Assert.Equal((PlayType.None, 0f), (easing.Data.Play, easing.Data.Time.Value));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    public void ShowingHappensAtOnceAfterTheDelay(float duration)
    {
        EasingComponent easing = Easing(StyleType.Enable, duration);
        (easing.m_TargetObject, easing.m_Delay) = (new("target"), 0.5f);
        Pass(0.4f);
        Assert.False(easing.m_TargetObject.Active);
        Pass(0.3f);
        // At 0.7 seconds the delay of 0.5 is over. Even with a duration of 5 the easing has ended,
        // since switching an object on has no steps between.
        Assert.Equal((true, PlayType.End), (easing.m_TargetObject.Active, easing.Data.Play));
    }

    [Theory]
    [InlineData(1024, true, 0.75f)]
    [InlineData(1024, false, 1)]
    [InlineData(2000, true, 1)]
    public void ParticlesThatDoNotScaleWithTheirWindowShrinkOnNarrowScreens(int width, bool local, float share)
    {
        ScreenSize = new(width, 768);
        ParticleSystem particles = m_node.Add<ParticleSystem>();
        (particles.ScalesLocally, particles.Effect) = (local, ParticleEffect.Parse("dot", "burst 1\nsize 1"));
        m_node.Add<UIParticleWidget>();
        particles.Restart();
        // At full scale the bounds are 2 wide. A screen of 1024 x 768 is 4:3, and 4/3 divided by
        // 16/9 is the share of 0.75. Wider screens do not enlarge the particles.
        Assert.Equal(2 * share, m_node.Get<Renderer>()!.Bounds.Size.X, 0.001f);
    }

    [Theory]
    [InlineData(LabelEffect.Shadow)]
    [InlineData(LabelEffect.Outline8)]
    public void TheEffectOfALabelInTheWorldLiesBehindItsLetters(LabelEffect effect)
    {
        UICustomLabel label = m_node.Add<UICustomLabel>();
        (label.Text, label.Effect, label.EffectColor, label.Color) = ("A", effect, Color.Black, Color.White with { A = 0.5f });
        (List<Vector3> corners, List<Color> colors) = ([], []);
        label.OnFill(corners, [], colors);
        // The effect's four corners come first and lie 0.5 deeper, then the letter's four at 0.
        // Outline8 gives one quad here, just as Shadow does.
        Assert.Equal([0.5f, 0.5f, 0.5f, 0.5f, 0, 0, 0, 0], corners.Select(corner => corner.Z));
        // The label's alpha also fades its effect: 1 * 0.5 = 0.5.
        Assert.Equal((Color.Black with { A = 0.5f }, label.Color), (colors[0], colors[^1]));
    }

    EasingComponent Easing(StyleType style, float duration)
    {
        EasingComponent easing = m_node.Add<EasingComponent>();
        (easing.m_StyleType, easing.m_EaseType, easing.m_Duration, easing.m_From, easing.m_To) = (style, EaseType.linear, duration, 1, 2);
        return easing;
    }
}
