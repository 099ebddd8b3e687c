using Ardo.Net;
using Ardo.Social;
using Ardo.Wire;
using ardo_define;
using ardo_msg;
using ardo_msg_area;

namespace Ardo.Ui;

/// <summary>The window in which the player changes a character's name.</summary>
public sealed class ChangeNameTests : GameHost
{
    readonly ChangeNamePopupUI m_Popup;

    public ChangeNameTests()
        : base(patched: true)
    {
        UIManager.Instance?.Open(eUI_TYPE.NameChangePopup, new ChangeNameParam(ChangeNameType.PC));
        m_Popup = UIManager.Instance!.Get<ChangeNamePopupUI>(eUI_TYPE.NameChangePopup)!;
        m_Popup.m_input.Value = "Linnea";
    }

    /// <summary>
    /// Only a name that the server has checked can be bought: after an edit the button is disabled, whether the answer comes before the edit or after it.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OnlyWhatStandsThereIsPaidFor(bool late)
    {
        if (!late) Answer(ChangeNameStepType.check);
        m_Popup.m_input.Value = "Linn";
        if (late) Answer(ChangeNameStepType.check);
        Assert.False(m_Popup.m_btnChange.isEnabled);
        m_Popup.m_input.Value = "Linnea";
        Assert.True(m_Popup.m_btnChange.isEnabled);
    }

    [Fact]
    public void OnlyAFreeNameCanBeTaken()
    {
        Assert.False(m_Popup.m_btnChange.isEnabled);
        Answer(ChangeNameStepType.check);
        Assert.True(m_Popup.m_btnChange.isEnabled);
        Answer(ChangeNameStepType.cancel);
        Assert.False(m_Popup.m_btnChange.isEnabled);
        Assert.True(m_Popup.IsActive);
    }

    [Fact]
    public void TheNewNameEndsTheQuestion()
    {
        Answer(ChangeNameStepType.check);
        Answer(ChangeNameStepType.proc);
        Assert.False(UIManager.Instance!.IsOpenUI(eUI_TYPE.NameChangePopup));
    }

    /// <summary>A player who is no longer in a guild can't rename it. The guild doesn't matter for the character's own name.</summary>
    [Theory]
    [InlineData(ChangeNameType.GUILD, false)]
    [InlineData(ChangeNameType.PC, true)]
    public void WithoutAGuildItsNameIsNotAskedFor(ChangeNameType kind, bool stays)
    {
        Guilds.GuildManager.Instance.GuildInfo = new() { Db_id = 5, Name = "Latelamps" };
        UIManager.Instance!.Open(eUI_TYPE.NameChangePopup, new ChangeNameParam(kind));
        Guilds.GuildManager.Instance.GuildInfo = new() { Db_id = 5, Name = "Earlylamps" };
        Step();
        Assert.True(UIManager.Instance.IsOpenUI(eUI_TYPE.NameChangePopup));
        Guilds.GuildManager.Instance.GuildInfo = null;
        Step();
        Assert.Equal(stays, UIManager.Instance.IsOpenUI(eUI_TYPE.NameChangePopup));
    }

    void Answer(ChangeNameStepType step)
    {
        byte[] body = Schema.Records.ToBytes(new sa_change_name { Type = ChangeNameType.PC, Step_type = step, Name = "Linnea" });
        new Receiver().runMessageHandler(new ArdoPacket((ushort)Id_e.sa_change_name, body));
        Step();
    }
}
