/*
 * Builds the preview of a conversion from the socket item's own growth data, and collects the
 * materials from the same data when the player confirms. SocketItemProblem is the single test of
 * readiness: it filters the list through Shows and also disables the action in UpdatePreview.
 * After the confirmation, EnhanceAttempt runs the request and leads to the result.
 */
using ardo_msg;
using Ardo.Badges;
using Ardo.Data;
using Ardo.Net;

namespace Ardo.Items;

/// <summary>Converts a fully grown socket item into one of another type.</summary>
public sealed class SocketUI_Fabricating(SocketUI window) : SocketUI_Form(window)
{
    const int CHOOSE_SOCKET_ITEM = 78628, ACTION = 900985400, CONFIRM_FABRICATE = 900986453, NOTHING = 57171, DONE = 78629, NOT_YET = 78657;

    protected override eBadgeType[] BadgeTypes { get; } = [eBadgeType.SocketFabricatingItem];

    /// <summary>Shows only what can be converted.</summary>
    public override bool Shows(Item.Element item) => base.Shows(item) && SelectionProblem(item) == 0;

    public override EnhancePreview UpdatePreview()
    {
        Item.Element jewel = Held(ref m_lSocket);
        // A socket item that has just been converted stays selected, although it has to grow again first.
        if (jewel.IsValid && jewel.GetFabricatingGrowthData() is { Complete_item_meta_id: not 0 } step)
        {
            EnhancePreview offer = SocketItemUpgrade.Offer(jewel, step, Text(ACTION));
            // Missing growth takes precedence over any reason that the offer already has.
            return SocketItemProblem(jewel) is not 0 and var problem ? offer with { DisabledReason = Text(problem) } : offer;
        }
        // Without a conversion target there is nothing to preview, so a leftover selection is
        // dropped too.
        Clear();
        return new() { Title = Text(CHOOSE_SOCKET_ITEM), Action = Text(ACTION), DisabledReason = Text(NOTHING) };
    }

    public override void Confirm()
    {
        // The id is read before the question is asked, so the request is for the item that was
        // selected then.
        long jewel = m_lSocket;
        List<long> materials = SocketItemUpgrade.MaterialsOf(Held(ref m_lSocket).GetFabricatingGrowthData());
        Ask(Text(CONFIRM_FABRICATE), () => EnhanceAttempt.Begin<Message.SocketShowResult>(
            Window, Id_e.sa_item_fabricating, () => NetworkManager.Instance?.cq_item_fabricating(jewel), jewel, materials,
            run => SocketItemUpgrade.Show(run, Text(DONE)), Window.Show), ACTION);
    }

    /// <summary>
    /// The "or" joins the two growth states inside the pattern, so the conversion target is
    /// required for both of them.
    /// </summary>
    protected override int SocketItemProblem(Item.Element jewel) => jewel.GetFabricatingGrowthData() is { Complete_item_meta_id: not 0 }
        && jewel.GetGrowNext() is Item.eGrowNext.Evolvable or Item.eGrowNext.Full ? 0 : NOT_YET;
}
