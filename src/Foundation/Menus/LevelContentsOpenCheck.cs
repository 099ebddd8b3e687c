using ardo_define;

namespace Ardo.Menus;

/// <summary>Each time that the control appears, checks whether its content is open. Doesn't react if the content opens while the control is visible.</summary>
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
