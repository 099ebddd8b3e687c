using Ardo.Ui;

namespace Ardo.Quests;

/// <summary>Title card at the start of the prologue. It fades in, stays long enough to be read, and closes with a fade to white.</summary>
public sealed class PrologueTitle : PrologueCard
{
    const float READING = 2.6f;

    public Node m_BlackImage = null!, m_WhiteImage = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.PrologueTitle;

    /// <summary>Switches between the title and the white screen, and returns how many seconds the fade takes.</summary>
    public float OnSetWhiteImage(bool bEnable)
    {
        (m_BlackImage.Active, m_WhiteImage.Active) = (!bEnable, bEnable);
        return m_WhiteImage.Get<AlphaTween>()?.Duration ?? 0;
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        OnSetWhiteImage(false);
        After(GetTweenTime() + READING, () => After(OnSetWhiteImage(true), SelfClose));
    }
}
