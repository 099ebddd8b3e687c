/*
 * Checks the message bus and the codes its messages carry. A code holds its category in the upper
 * 16 bits, and the bus keeps one handler per code, called inside ExcuteMessage. The tests register
 * handlers with On or AddMessageEvent, post messages and compare what was heard.
 */
namespace Ardo.Core;

public class MessageManagerTests
{
    /// <summary>
    /// xUnit creates the class anew for each test, so no handler is carried over to the next one.
    /// </summary>
    readonly MessageManager m_Bus = new();

    [Fact]
    public void CodesCarryTheirCategory()
    {
        // Goes by names, because codes of equal value are counted below. Names with a leading
        // underscore are left out.
        eMESSAGE_CODE[] codes = [.. Enum.GetNames<eMESSAGE_CODE>().Where(name => name[0] != '_').Select(Enum.Parse<eMESSAGE_CODE>)];
        Assert.True(codes.Length > 580);
        // Two message codes have the same value as another one, since two categories share a number.
        Assert.Equal(codes.Length - 2, codes.Distinct().Count());
        Assert.Equal(0x290001, (int)eMESSAGE_CODE.DevPacketBuffer);
        Assert.All(codes, code => Assert.InRange((int)code >> 16, 0, (int)eMESSAGE_CATE._Max_ - 1));
        Assert.Equal(eMESSAGE_CODE.MiniGameSelectInDungeon, eMESSAGE_CODE.CountdownCount);
        Assert.Equal(0x180002, (int)eMESSAGE_CODE.NPCLikeUpdateFavorite);

        // Creates every message struct of both assemblies with default fields, so the code and
        // category of a message must not depend on its contents.
        IMessage[] messages = [.. typeof(IMessage).Assembly.GetTypes().Concat(typeof(World.GameManager).Assembly.GetTypes())
            .Where(type => type.IsValueType && type.IsAssignableTo(typeof(IMessage)))
            .Select(type => (IMessage)Activator.CreateInstance(type)!)];
        Assert.True(messages.Length > 400);
        Assert.All(messages, message => Assert.Equal((int)message.GetCate(), (int)message.GetCode() >> 16));
    }

    [Fact]
    public void TheFirstHandlerKeepsTheCode()
    {
        List<string> heard = [];
        IDisposable first = m_Bus.On<Message.LobbyPopMessage>(message => heard.Add("first " + message.strMessage));
        IDisposable second = m_Bus.On<Message.LobbyPopMessage>(message => heard.Add("second " + message.strMessage));
        // The second handler was never taken, so disposing of its registration must not remove the
        // first one.
        second.Dispose();
        m_Bus.ExcuteMessage(new Message.LobbyPopMessage("a"));
        first.Dispose();
        m_Bus.ExcuteMessage(new Message.LobbyPopMessage("b"));
        Assert.Equal(["first a"], heard);
    }

    [Fact]
    public void AHandlerMayPostAndRemoveItself()
    {
        List<string> heard = [];
        m_Bus.AddMessageEvent(eMESSAGE_CODE.SystemFadeEnd, _ =>
        {
            m_Bus.RemoveMessageEvent(eMESSAGE_CODE.SystemFadeEnd);
            // Runs its handler before returning, which is why "inner" is heard before "outer". The
            // second SystemFadeEnd finds no handler any more.
            m_Bus.ExcuteMessage(new Message.SystemLoadingEnd());
            heard.Add("outer");
        });
        m_Bus.AddMessageEvent(eMESSAGE_CODE.SystemLoadingEnd, _ => heard.Add("inner"));
        m_Bus.ExcuteMessage(new Message.SystemFadeEnd());
        m_Bus.ExcuteMessage(new Message.SystemFadeEnd());
        Assert.Equal(["inner", "outer"], heard);
    }

    [Fact]
    public void AMessageOfAnotherKindUnderTheSameCodeIsIgnored()
    {
        int counts = 0;
        m_Bus.On<Message.CountdownCount>(_ => counts++);
        // Both messages have the same code, so the handler is found, but it was registered for
        // another type and must not be called.
        m_Bus.ExcuteMessage(new Message.MiniGameSelectInDungeon());
        Assert.Equal(0, counts);
        m_Bus.ExcuteMessage(new Message.CountdownCount(3, true));
        Assert.Equal(1, counts);
    }
}
