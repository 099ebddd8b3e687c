namespace Ardo.Quests;

/// <summary>Fades announcements in and out.</summary>
static class NoticeFade
{
    const float APPEARS = 0.25f, VANISHES = 0.6f;

    /// <summary>Shows a box for some seconds, and longer while <paramref name="isHeld"/> returns true.</summary>
    public static IEnumerator Play(Widget box, float stays, Func<bool>? isHeld = null)
    {
        for (float time = 0; time < APPEARS + stays || isHeld?.Invoke() == true; time += Clock.Delta)
        {
            box.Alpha = Math.Clamp(time / APPEARS, 0, 1);
            yield return null;
        }
        for (float time = 0; time < VANISHES; time += Clock.Delta)
        {
            box.Alpha = 1 - (time / VANISHES);
            yield return null;
        }
    }
}
