/*
 * Opens two sample windows on the same message bus, observable and signal, and compares the logs
 * of what they hear. SampleWindow subscribes to the message in Initialize, and to the value, the
 * signal and a timer in OnOpen. Closing therefore ends the second group, and destroying the window
 * ends the first as well.
 */
using Ardo.Tests;

namespace Ardo.Ui;

/// <summary>A window's subscriptions end when it closes, and several windows can receive the same message.</summary>
public sealed class SubscriptionTests : TestHost
{
    readonly MessageManager m_bus = new Node("messages").Add<MessageManager>();

    [Fact]
    public void SubscriptionsEndWithTheWindow()
    {
        Observable<int> gold = new(5);
        Signal rain = new();
        SampleWindow first = Open("first"), second = Open("second");
        m_bus.ExcuteMessage(new Message.LobbyPopMessage("a"));
        gold.Value = 6;
        rain.Invoke();
        // "gold 5" and "tick" come from opening: an observable reports its current value on
        // subscription, and Repeat runs once before its first interval.
        string[] all = ["gold 5", "tick", "a", "gold 6", "rain"];
        Assert.Equal(all, first.Heard);
        Assert.Equal(all, second.Heard);

        first.Close();
        m_bus.ExcuteMessage(new Message.LobbyPopMessage("b"));
        gold.Value = 7;
        rain.Invoke();
        Pass(2.1f);
        Assert.Equal([.. all, "b"], first.Heard); // subscriptions made in Initialize last until the window is destroyed
        // In 2.1 seconds the interval of 1 elapses twice.
        Assert.Equal([.. all, "b", "gold 7", "rain", "tick", "tick"], second.Heard);

        first.Open();
        ((IWindow)first).Destroy();
        m_bus.ExcuteMessage(new Message.LobbyPopMessage("c"));
        rain.Invoke();
        // Reopening subscribed again and so added "gold 7" and "tick". After Destroy neither "c"
        // nor the rain arrives.
        Assert.Equal([.. all, "b", "gold 7", "tick"], first.Heard);
        Assert.Equal("rain", second.Heard[^1]);

        SampleWindow Open(string name)
        {
            SampleWindow window = new Node(name).Add<SampleWindow>();
            (window.Gold, window.Rain) = (gold, rain);
            // Gold and Rain must be set by now, because OnOpen subscribes to them.
            window.Initialize();
            window.Open();
            return window;
        }
    }

    [Fact]
    public void AMessageThatNobodyHearsTakesNoMemory()
    {
        // One message goes out before the measurement, so that costs of the first use are not
        // counted.
        m_bus.ExcuteMessage(new Message.MailBoxRefresh(1));
        Assert.Equal(0, CostMeter.Memory(() =>
        {
            for (int i = 0; i < 100; i++) m_bus.ExcuteMessage(new Message.MailBoxRefresh(i));
        }));
    }

    sealed class SampleWindow : UIBase2D
    {
        public Observable<int> Gold { get; set; } = null!;

        public Signal Rain { get; set; } = null!;

        public List<string> Heard { get; } = [];

        public override eUI_TYPE GetUIType() => eUI_TYPE.MsgBox;

        public override void Initialize() => On<Message.LobbyPopMessage>(message => Heard.Add(message.strMessage));

        protected override void OnOpen()
        {
            base.OnOpen();
            On(Gold, gold => Heard.Add($"gold {gold}"));
            On(Rain, () => Heard.Add("rain"));
            Repeat(1, () => Heard.Add("tick"));
        }
    }
}
