using Ardo.Ui;

namespace Ardo.Guilds;

/// <summary>Base of the displays during a war between two guilds, with both guilds and the remaining time.</summary>
public abstract class GuildWarBaseBoard : UIBase2D, IUIParam<UIEmptyParam>
{
    const float TICK = 0.2f;

    public GuildWarSides m_sides = null!;

    protected static GuildManager Guilds => GuildManager.Instance;

    public override void Initialize()
    {
        On<Message.GuildWarUpdateScore>(_ => m_sides.ShowScore());
        Repeat(TICK, m_sides.ShowTime);
    }

    public void Set(UIEmptyParam param) => m_sides.ShowScore();
}
