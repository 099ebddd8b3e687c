using ardo_define;

namespace Ardo.Menus;

/// <summary>Checks its content each time that the control appears, without waiting for the content to open.</summary>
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
