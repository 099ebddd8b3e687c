namespace Ardo.Core;

/// <summary>An event in the game, which <see cref="MessageManager"/> passes to the handler for its code.</summary>
public interface IMessage
{
    eMESSAGE_CATE GetCate();

    eMESSAGE_CODE GetCode();
}
