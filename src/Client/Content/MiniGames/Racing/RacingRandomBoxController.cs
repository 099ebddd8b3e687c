using Ardo.World;

namespace Ardo.Content;

/// <summary>Plays the animations of an item box or a boost pad on the race track.</summary>
public sealed class RacingRandomBoxController : NonUnitController
{
    protected override void InitActionData(int metaID)
    {
        m_Action_group_name = "w_random_itembox";
        base.InitActionData(metaID);
    }
}
