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
    [InlineData(ResultCode_e.DB_ERROR)]
    [InlineData(ResultCode_e.IS_NOT_ZONE)]
    public void AGuideThatCannotBeginBlocksNothing(ResultCode_e code)
    {
        UIManager.Instance!.showWaitImage(UIManager.eLoadingType.Guide);
        Refuse(code, Id_e.sa_start_guide_quest);
        Assert.False(UIManager.Instance.IsWaitingFor(UIManager.eLoadingType.Guide));
    }

    static void Refuse(ResultCode_e code, Id_e answer = Id_e.sa_item_use) => new Receiver().excutePacketError(new ArdoPacket((ushort)answer, [], (ushort)code));
}
