using Ardo.Ui;

namespace Ardo.Core;

/// <summary>
/// The screen is dark for as long as somebody holds this. A routine holds it with <c>using</c>, so that it grows light again however the routine ends: a
/// mended line and another zone end it, too.
/// </summary>
public sealed class ScreenFade : IDisposable
{
    static readonly List<ScreenFade> s_held = [];

    readonly float m_light;

    static ScreenFade() => App.Reset.Add(s_held.Clear);

    /// <param name="dark">Seconds until it is dark.</param>
    /// <param name="light">Seconds until it is light again.</param>
    public ScreenFade(float dark, float light)
    {
        m_light = light;
        s_held.Add(this);
        MessageSender.Instance.SystemFadeStart(FadeScreenUI.eState.FadeIn, dark, null);
    }

    public void Dispose()
    {
        // Another scene comes out of the dark by itself.
        if (s_held.Remove(this) && s_held.Count == 0 && SceneManager.Instance is not { IsCovered: true })
            MessageSender.Instance.SystemFadeStart(FadeScreenUI.eState.FadeOut, m_light, null);
    }

    /// <summary>Whatever somebody waited for in the dark may have been lost with the line.</summary>
    internal static void End()
    {
        foreach (ScreenFade held in s_held.ToArray()) held.Dispose();
    }
}
