using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg_area;

namespace Ardo.World;

/// <summary>Asks the player how a fallen character gets up again.</summary>
public sealed class UIMessageHandler : Component
{
    /// <summary>Seconds in which the player sees what happened.</summary>
    const float DEAD_TIME = 2;

    IDisposable? m_showRevival;

    protected override void OnCreated() => m_showRevival = MessageManager.Instance?.On<Message.GameShowRevival>(_ => After(DEAD_TIME, OnShowRevival));

    protected override void OnDestroyed() => m_showRevival?.Dispose();

    static void OnShowRevival()
    {
        if (UnitManager.Instance?.PC?.p_UnitState.IsDead() == true)
            MsgBoxUI.Show(LocalizeText.Translation(20823), LocalizeText.Translation(20826), () => NetworkManager.Instance?.cq_zone_revival(ReviveType_e.Point, 0, answer: 0));
    }
}
