namespace Ardo.Ui;

/// <summary>Moves its node inwards on screens with an unsafe area at the sides.</summary>
[Obsolete(ObsoleteReasons.WIDGET)]
public sealed class IOSXSideAnchorPos : Component
{
    public bool Right;
    public bool Left;

    protected override void OnEnabled() => StartRoutine(coMove());

    IEnumerator coMove()
    {
        yield return Wait.EndOfFrame;
        if (!ScreenArea.IOSXCheck()) yield break;
        float inset = Right ? -ScreenArea.IOSXSafeX() : Left ? ScreenArea.IOSXSafeX() : 0;
        Node.LocalPosition += new Vector3(inset, 0, 0);
    }
}
