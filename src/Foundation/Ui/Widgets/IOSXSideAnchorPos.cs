namespace Ardo.Ui;

/// <summary>Moves its object inwards on screens whose sides can't be used.</summary>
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
