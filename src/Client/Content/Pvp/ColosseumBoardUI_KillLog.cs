using Ardo.Ui;
using ardo_define_guild;

namespace Ardo.Content;

/// <summary>The kill log. It shows up to three entries, each for a limited time; further entries wait.</summary>
public sealed class ColosseumBoardUI_KillLog : Component
{
    const int KillLogMax = 3;
    const float DEAD_TIME = 2;

    public RowPool<PvpProcessor.KillLogData> m_grid = null!;

    /// <summary>Shown for a moment when the player himself is killed.</summary>
    public Node m_objDead = null!;

    readonly List<PvpProcessor.KillLogData> m_listKillLogData = [];

    float m_fDead;

    /// <summary>The type of the match, which decides the colours of the entries.</summary>
    public static GuildWarType_e GuildType { get; private set; }

    public void Initialized(GuildWarType_e guildWarType)
    {
        GuildType = guildWarType;
        m_objDead.Active = false;
        Node.GetAbove<UIBase2D>()!.On<Message.ColosseumNoticeKillLog>(message => OnColosseumNoticeKillLog(message.KillLog));
    }

    protected override void Update()
    {
        if (m_fDead > 0 && (m_fDead -= Clock.Delta) <= 0) m_objDead.Active = false;
        foreach (PvpProcessor.KillLogData entry in m_listKillLogData.Take(KillLogMax)) entry.ShowTime -= Clock.Delta;
        if (m_listKillLogData.RemoveAll(entry => entry.ShowTime <= 0) > 0) Show();
    }

    void OnColosseumNoticeKillLog(PvpProcessor.KillLogData entry)
    {
        if (PvpUnits.IsPlayer(entry.DeadId)) (m_objDead.Active, m_fDead) = (true, DEAD_TIME);
        m_listKillLogData.Add(entry);
        Show();
    }

    void Show() => m_grid.Fill([.. m_listKillLogData.Take(KillLogMax)]);
}
