using Ardo.Ui;

namespace Ardo.Lobby;

/// <summary>A scene of its own for making a character; the lobby does it on its stage, so nothing leads here.</summary>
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
