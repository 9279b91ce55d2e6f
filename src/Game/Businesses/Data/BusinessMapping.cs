/*
 * Pairs the skin to show with the business that it belongs to.
 */
namespace Gildenrow;

public class BusinessMapping(IBusinessSkin skin, AbstractBusinessData balance)
    : GenericMapping<IBusinessSkin, AbstractBusinessData>(skin, balance);
