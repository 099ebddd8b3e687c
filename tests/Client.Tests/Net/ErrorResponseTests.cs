using Ardo.Ui;
using Ardo.Wire;
using ardo_msg;
using result_code;

namespace Ardo.Net;

/// <summary>What the player sees when the server refuses a request.</summary>
public sealed class ErrorResponseTests() : GameHost(patched: true)
{
    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void AFullBagIsToldUnlessAZoneLoads(bool loading, bool tells)
    {
        if (loading) UIManager.Instance!.Open(eUI_TYPE.Loading);
        Refuse(ResultCode_e.ITEM_FULL_NOT_PROGRESS);
        // The message box with a link to the inventory is only shown if the inventory window exists.
        Assert.Equal(tells, UIManager.Instance!.IsOpenUI(UIManager.Instance.HasWindow(eUI_TYPE.Inventory) ? eUI_TYPE.MsgBox : eUI_TYPE.InGameNotice));
    }

    /// <summary>Neither mouse nor keys work under the wait image.</summary>
    [Theory]
    [InlineData(UIManager.eLoadingType.Guide, Id_e.sa_start_guide_quest, ResultCode_e.DB_ERROR)]
    [InlineData(UIManager.eLoadingType.Guide, Id_e.sa_start_guide_quest, ResultCode_e.IS_NOT_ZONE)]
    [InlineData(UIManager.eLoadingType.UI, Id_e.sa_purchase_confirm, ResultCode_e.STORE_CANNOT_BUY)]
    public void ARefusedGuideOrPaymentBlocksNothing(UIManager.eLoadingType reason, Id_e answer, ResultCode_e code)
    {
        UIManager.Instance!.showWaitImage(reason);
        Refuse(code, answer);
        Assert.False(UIManager.Instance.IsWaitingFor(reason));
    }

    static void Refuse(ResultCode_e code, Id_e answer = Id_e.sa_item_use) => new Receiver().excutePacketError(new ArdoPacket((ushort)answer, [], (ushort)code));
}
