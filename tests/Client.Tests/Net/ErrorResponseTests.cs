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

    static void Refuse(ResultCode_e code) => new Receiver().excutePacketError(new ArdoPacket((ushort)Id_e.sa_item_use, [], (ushort)code));
}
