using ardo_define;

namespace Ardo.Menus;

/// <summary>Looks whenever its control appears, and does no more than switch it.</summary>
public sealed class LevelContentsOpenCheck : ContentsOpenCheck
{
    public DisplayUIType_e m_Type;

    public override bool OnCheckOpen()
    {
        bool open = OnCheckContentsOpen(m_Type);
        OnAction(open);
        return open;
    }

    protected override void OnEnableAction() => OnCheckOpen();
}
