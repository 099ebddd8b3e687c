using Ardo.Ui;

namespace Ardo.Quests;

/// <summary>The card with which the tale begins. It comes, stays for as long as one reads it, and goes in a light.</summary>
public sealed class PrologueTitle : UIBase2D
{
    const float READING = 2.6f;

    public Node m_BlackImage = null!, m_WhiteImage = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.PrologueTitle;

    public override eBACK_TYPE Back() => eBACK_TYPE.SKIP;

    public float GetTweenTime() => Node.Get<AlphaTween>()?.Duration ?? 0;

    /// <summary>Changes between the words and the light; how long that takes.</summary>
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
