using Ardo.Data;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Auto;

/// <summary>Fights whoever is near, and goes to where more of them are.</summary>
public sealed class AutoBattleController : AutoBaseController
{
    const float NEAR = 3;
    const int NOBODY = 84941;

    readonly AutoHaunts m_haunts = new();

    /// <summary>Nobody in a town is to be fought.</summary>
    internal static bool HasFoes()
    {
        if (World.IsTown) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NOBODY));
        return !World.IsTown;
    }

    protected override bool OnBegin(PCController pc, IAutoControllerData pAutoData)
    {
        m_haunts.Clear();
        return HasFoes();
    }

    protected override bool OnUpdate(PCController pc)
    {
        if (Listen(pc) || Fight(pc) || !Actions.IsFree) return true;
        Vector3 here = pc.p_Transform.Position;
        if (m_haunts.Next(here, []) is var (place, _)) SetMoveState(pc, place, NEAR);
        else if (MapAttributeHandler.Instance?.GetNearGuidePosition(MapAttributeInfo.eGUIDE_TYPE.Unit, here) is { } guide && guide != default)
            SetMoveState(pc, guide, NEAR);
        return true;
    }
}
