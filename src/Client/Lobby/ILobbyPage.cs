namespace Ardo.Lobby;

/// <summary>Base of the pages in the lobby window, of which one is open at a time.</summary>
public abstract class ILobbyPage : Component
{
    public enum ePAGE
    {
        None = -1,
        Select = 0,
        Create = 1,
    }

    public enum eEVENT
    {
        /// <summary>The camera has finished its movement.</summary>
        MoveNextStep = 0,
    }

    public virtual ePAGE PageType => ePAGE.None;

    public virtual void Initialize()
    {
    }

    public virtual void Release()
    {
    }

    /// <summary>Called when the window's return button is clicked.</summary>
    public virtual void Return() => MoveOtherScene();

    public virtual void MoveOtherScene()
    {
    }

    /// <summary>Called when the device's back key is pressed.</summary>
    public virtual void Back()
    {
    }

    protected virtual void OnOpen()
    {
    }

    protected virtual void OnClose()
    {
    }

    protected virtual void OnRefresh()
    {
    }

    protected virtual void OnEvent(eEVENT eEvent)
    {
    }

    public void Open()
    {
        Node.Active = true;
        OnOpen();
    }

    public void Close()
    {
        Node.Active = false;
        OnClose();
    }

    public void Refresh() => OnRefresh();

    public void SetEvent(eEVENT eEvent) => OnEvent(eEvent);
}
