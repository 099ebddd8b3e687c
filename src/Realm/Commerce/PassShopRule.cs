using storeproduct_meta;

namespace Ardo.Realm.Commerce;

/// <summary>Starts the monthly pass when it is bought. It can't be bought again while it is running.</summary>
sealed class PassShopRule(GameServer server) : IShopRule
{
    public ResultCode_e? Check(Character character, storeproduct_data product) =>
        product.Funtion != function_e.fixedcharge ? null
        : product.Meta_id != server.Data.Config.FixedCharge.FixedCharge_storeproduct_meta_ID ? ResultCode_e.STORE_CANNOT_BUY
        : server.Get<MonthlyPass>().Runs(character) ? ResultCode_e.FIXEDCHARGE_ALREADY_USE
        : null;

    public void OnSold(Character character, storeproduct_data product, int count)
    {
        if (product.Funtion == function_e.fixedcharge)
            server.Get<MonthlyPass>().Begin(character);
    }
}
