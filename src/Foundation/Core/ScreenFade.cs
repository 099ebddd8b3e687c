using Ardo.Ui;

namespace Ardo.Core;

/// <summary>
/// Keeps the screen black until this object is disposed. A routine should create it with <c>using</c>, so that the screen also fades in if the routine is
/// stopped or fails. A reconnection ends the fade, too. After a zone change the new zone fades the screen in.
/// </summary>
public sealed class ScreenFade : IDisposable
{
    static readonly List<ScreenFade> s_held = [];

    readonly float m_light;

    static ScreenFade() => App.Reset.Add(s_held.Clear);

    /// <param name="dark">Seconds in which the screen fades to black.</param>
    /// <param name="light">Seconds in which the screen fades in again.</param>
    public ScreenFade(float dark, float light)
    {
        m_light = light;
        s_held.Add(this);
        MessageSender.Instance.SystemFadeStart(FadeScreenUI.eState.FadeIn, dark, null);
    }

    public void Dispose()
    {
        // After a scene change the new scene fades in by itself.
        if (s_held.Remove(this) && s_held.Count == 0 && SceneManager.Instance is not { IsCovered: true })
            MessageSender.Instance.SystemFadeStart(FadeScreenUI.eState.FadeOut, m_light, null);
    }

    /// <summary>Ends all fades after a reconnection, since the responses that they waited for may have been lost.</summary>
    internal static void End()
    {
        foreach (ScreenFade held in s_held.ToArray()) held.Dispose();
    }
}
