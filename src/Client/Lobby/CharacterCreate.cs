using Ardo.Ui;

namespace Ardo.Lobby;

/// <summary>An unused scene for creating a character. The lobby scene does this itself.</summary>
public sealed class CharacterCreate : IScene
{
    public void Initialize(Action<FadeScreenUI.eState> PostUI_callback)
    {
    }

    public void Update()
    {
    }

    public void Release()
    {
    }

    public void ConstructUI()
    {
    }

    public void DestroyUI()
    {
    }

    public eSCENE_TYPE GetSceneType() => eSCENE_TYPE.CharacterCreate;
}
