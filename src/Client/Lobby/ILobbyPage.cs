namespace Ardo.Lobby;

/// <summary>A page of the lobby's window; one is shown at a time.</summary>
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
        /// <summary>The camera has arrived on the stage.</summary>
        MoveNextStep = 0,
    }

    public virtual ePAGE PageType => ePAGE.None;

    public virtual void Initialize()
    {
    }

    public virtual void Release()
    {
    }

    /// <summary>The window's return button.</summary>
    public virtual void Return() => MoveOtherScene();

    public virtual void MoveOtherScene()
    {
    }

    /// <summary>The device's back key.</summary>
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
