namespace Ardo.Content;

/// <summary>Darkens a match by fading the black sprite that it is on. The sprite lies behind the board's labels.</summary>
public sealed class ColosseumBoardFade : Component
{
    public enum eState
    {
        _BEGIN,
        FadeIn,
        FadeOut,
        FadeInOut,
        _END,
    }

    /// <summary>Fades to black. The board stays dark until the next fade.</summary>
    public void FadeIn(float duration) => Play(0, 1, duration);

    /// <summary>Fades from black to clear.</summary>
    public void FadeOut(float duration) => Play(1, 0, duration);

    void Play(float from, float to, float duration)
    {
        AlphaTween tween = Node.GetOrAddComponent<AlphaTween>();
        (tween.From, tween.To, tween.Duration) = (from, to, duration);
        WidgetTween.Replay(Node);
    }
}
