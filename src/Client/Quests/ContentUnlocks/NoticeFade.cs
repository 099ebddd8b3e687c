namespace Ardo.Quests;

/// <summary>Lets good news appear over the game for a moment.</summary>
static class NoticeFade
{
    const float APPEARS = 0.25f, VANISHES = 0.6f;

    /// <summary>Goes on staying while it is held.</summary>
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
