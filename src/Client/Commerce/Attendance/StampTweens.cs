namespace Ardo.Commerce;

/// <summary>How a stamp comes down on what was taken.</summary>
static class StampTweens
{
    /// <summary>Moves the stamp from the beginning, or lets it lie.</summary>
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
