namespace Korvath;

// One for each offer, so that it finds its own by type.

public class LevelOfferButtonContainer : AbstractOfferButtonContainer;
public class PortalOfferButtonContainer : AbstractOfferButtonContainer;
public class SkinPackOfferButtonContainer : AbstractOfferButtonContainer;
public class MedkitOfferButtonContainer : AbstractOfferButtonContainer;
public class MegaHotOfferButtonContainer : AbstractOfferButtonContainer;
public class BigSaleOfferButtonContainer : AbstractOfferButtonContainer;
public class MoneyOfferButtonContainer : AbstractOfferButtonContainer;
public class GrenadeOfferButtonContainer : AbstractOfferButtonContainer;
public class HotOfferButtonContainer : AbstractOfferButtonContainer;
public class StarterPackOfferButtonContainer : AbstractOfferButtonContainer;
public class SuperPackOfferButtonContainer : AbstractOfferButtonContainer;
public class WeaponKitsOfferButtonContainer : AbstractOfferButtonContainer;
