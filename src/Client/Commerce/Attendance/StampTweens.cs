namespace Ardo.Commerce;

/// <summary>The animation of the stamp on a received reward.</summary>
static class StampTweens
{
    /// <summary>Plays the stamp animation, or shows its end at once.</summary>
    public static void PlayStamp(this List<WidgetTween> tweens, bool bPlay)
    {
        foreach (WidgetTween tween in tweens)
        {
            tween.Reset(forward: true);
            if (bPlay) tween.PlayForward();
            else
            {
                tween.Factor = 1;
                tween.Enabled = false;
            }
        }
    }
}
